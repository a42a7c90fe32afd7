#include <gtest/gtest.h>
#include <limits>

#include "kit/runtime/JMath.h"
#include "kit/runtime/MoreMath.h"
#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

TEST(FastMath, TakesAnglesBack) {
  EXPECT_EQ(FastMath::Tan(std::numeric_limits<float>::infinity()), 0);
  EXPECT_EQ(FastMath::Atan(1), 45);
  EXPECT_EQ(FastMath::Atan2(1, 0), 0);
  EXPECT_EQ(FastMath::Atan2(0, 1), 90);
  EXPECT_EQ(FastMath::Atan2(-1, 0), 180);
  EXPECT_EQ(FastMath::Atan2(1, -1), 135);
  EXPECT_TRUE(std::isnan(FastMath::Acos(2)));
  try {
    FastMath::Asin(1.5f);
    FAIL();
  } catch (const ArithmeticException& error) {
    EXPECT_EQ(error.Message(), u"asin OutOfRange:1.5 / [-1, 1]");
  }
}

TEST(FastMath, KeepsTwelveBinaryPlaces) {
  EXPECT_EQ(FastMath::FloatToInnerInt(1.5f), 6144);
  EXPECT_EQ(FastMath::FloatToInnerInt(-0.0001f), 0);
  EXPECT_EQ(FastMath::InnerIntToFloat(6144), 1.5f);
  EXPECT_THROW(FastMath::FloatToInnerInt(600000), ArgumentException);
}

TEST(JMath, BesideNoNumberTheSecondCounts) {
  constexpr double kNone = std::numeric_limits<double>::quiet_NaN();
  EXPECT_EQ(JMath::Max(kNone, 1.0), 1);
  EXPECT_TRUE(std::isnan(JMath::Min(1.0, kNone)));
  EXPECT_EQ(JMath::Max(2, 3) - JMath::Min(2, 3), JMath::Abs(-1));
}

}  // namespace
}  // namespace brothwick
