/*
 * Checks the integer geometry: rectangles kept as corner and size, points, and divisions that must
 * not stop the program.
 */
#include <gtest/gtest.h>

#include "runtime/math/Rect.h"

namespace brothwick {
namespace {

TEST(Rect, MovesByItsLeftAndGrowsByItsRight) {
  Rect rect{.X = 10, .Y = 20, .Width = 5, .Height = 8};
  EXPECT_EQ(rect.Right(), 15);
  EXPECT_EQ(rect.Bottom(), 28);
  // The right edge changes the width, 12 - 10 = 2; the left edge moves the rectangle and keeps
  // that width.
  rect.SetRight(12);
  EXPECT_EQ(rect, (Rect{10, 20, 2, 8}));
  rect.SetLeft(0);
  EXPECT_EQ(rect.Right(), 2);
  rect.SetBottom(21);
  rect.SetTop(0);
  EXPECT_EQ(rect, (Rect{0, 0, 2, 1}));
}

TEST(Rect, ContainsWhatItWouldPaint) {
  // The right and bottom edges lie outside: columns 10 and 11, row 10.
  constexpr Rect kRect{10, 10, 2, 1};
  EXPECT_TRUE(kRect.Contains({10, 10}));
  EXPECT_TRUE(kRect.Contains({11, 10}));
  EXPECT_FALSE(kRect.Contains({12, 10}));
  EXPECT_FALSE(kRect.Contains({10, 11}));
  EXPECT_FALSE(kRect.Contains({9, 10}));
}

TEST(Point, CalculatesOnTheGround) {
  // Z plays no part: 1×4 + 2×5 = 14 and 1×5 - 2×4 = -3.
  EXPECT_EQ((Point{1, 2, 3}.Dot({4, 5, 6})), 14);
  EXPECT_EQ((Point{1, 2, 3}.Cross({4, 5, 6})), -3);
  EXPECT_EQ((Point{7, -7, 9} / 2), (Point{3, -3, 4}));
  EXPECT_THROW((Point{1, 1, 1} / 0), DivideByZeroException);
}

TEST(Point, ConvertsTowardZeroWithinRange) {
  EXPECT_EQ(Point(PointF{-2.7f, 2.7f, 0.5f}), (Point{-2, 2, 0}));
  // Values out of range stop at the nearest limit, and NaN becomes 0.
  EXPECT_EQ(Point(PointF{3e9f, -3e9f, std::numeric_limits<float>::quiet_NaN()}),
            (Point{2147483647, -2147483647 - 1, 0}));
}

TEST(Arithmetic, KeepsTheProcessorFromStopping) {
  // The true quotient, 2^31, does not fit, so it wraps.
  EXPECT_EQ(Divide(INT32_MIN, -1), INT32_MIN);
  EXPECT_EQ(Remainder(INT64_MIN, -1), 0);
  EXPECT_EQ(Remainder(-7, 3), -1);
  EXPECT_THROW(Remainder(1, 0), DivideByZeroException);
}

}  // namespace
}  // namespace brothwick
