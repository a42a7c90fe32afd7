/*
 * Pins down the fixed-point Bezier curve and the easing of Lerp by worked values.
 */
#include <gtest/gtest.h>

#include "kit/framework/Curves.h"

namespace brothwick {
namespace {

TEST(Curves, BezierGoesTowardsTheMiddlePoint) {
  // 2048 is halfway: x is 0.5 * 50 + 0.25 * 100 = 50 and y is 0.5 * 100 = 50.
  EXPECT_EQ(Curves::BezierF({0, 0}, {50, 100}, {100, 0}, 2048), (PointF{50, 50}));
}

TEST(Curves, LerpStopsAStepShort) {
  // The steps shrink by 40, 30 and 20; the last 10 is missing because the frame stops at 3 of 4.
  // With a single frame it stops at 0 and gives the start value.
  const int expected[] = {0, 40, 70, 90, 90};
  for (int frame = 0; frame < 5; frame++) {
    EXPECT_EQ(Curves::Lerp(0, 100, 4, frame), expected[frame]);
  }
  EXPECT_EQ(Curves::Lerp(3, 100, 1, 5), 3);
}

}  // namespace
}  // namespace brothwick
