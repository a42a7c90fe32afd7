/*
 * Checks arithmetic on numbers that are packed as a count and a scale in one int64_t, where 15 and
 * 10 mean 1.5.
 */
#include <gtest/gtest.h>

#include "game/drawing/FixFloat.h"
#include "runtime/util/BitUtil.h"
#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

constexpr int64_t Of(int32_t count, int32_t scale) { return BitUtil::Join(count, scale); }

TEST(FixFloat, CalculatesInTheFinerScale) {
  EXPECT_EQ(FixFloat::Add(Of(15, 10), Of(25, 100)), Of(175, 100));
  EXPECT_EQ(FixFloat::Add(Of(2, 0), Of(1, 10)), Of(21, 10));  // a whole number without a scale
  EXPECT_EQ(FixFloat::Sub(Of(5, 10), Of(125, 100)), Of(-75, 100));
  // Products aren't shortened, so the scales multiply too, whereas the division below gives a
  // whole number: 1 / 0.3 becomes 3.
  EXPECT_EQ(FixFloat::Mul(Of(25, 100), Of(5, 10)), Of(1250, 10000));
  EXPECT_EQ(FixFloat::Div(Of(10, 10), Of(3, 10)), Of(3, 1));
  EXPECT_THROW(FixFloat::Div(Of(1, 1), Of(0, 1)), DivideByZeroException);
}

TEST(FixFloat, SurvivesAScaleThatIsNoPowerOfTen) {
  EXPECT_NO_THROW(FixFloat::Add(Of(1, 7), Of(1, 2147483647)));
  EXPECT_NO_THROW(FixFloat::Add(Of(1, -5), Of(1, 3)));
}

TEST(FixFloat, BecomesOtherNumbers) {
  EXPECT_EQ(FixFloat::ToFloat(Of(15, 10)), 1.5f);
  // A scale of 0 makes 0 here, although Add takes such a number as whole.
  EXPECT_EQ(FixFloat::ToFloat(Of(7, 0)), 0);
  EXPECT_EQ(FixFloat::SplitValue(Of(-175, 100)).whole, -1);
  EXPECT_EQ(FixFloat::SplitValue(Of(-175, 100)).rest, -75);
}

}  // namespace
}  // namespace brothwick
