#include <gtest/gtest.h>

#include "runtime/math/FastMath.h"

namespace brothwick {
namespace {

TEST(FastMath, CalculatesInDegrees) {
  EXPECT_EQ(FastMath::Sin(30), 0.5f);
  EXPECT_EQ(FastMath::Atan2(1, 0), 0);
  EXPECT_EQ(FastMath::Atan2(0, 1), 90);
  EXPECT_EQ(FastMath::Atan2(-1, 0), 180);
  EXPECT_EQ(FastMath::Atan2(1, -1), 135);
}

}  // namespace
}  // namespace brothwick
