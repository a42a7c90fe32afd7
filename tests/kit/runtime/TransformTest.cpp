/*
 * Checks the matrix and vector arithmetic on points small enough to work out by hand. The
 * Transform cases build a matrix step by step and send single points through it; the others look
 * at a vector alone. Sums and products of whole numbers are compared exactly, while turns, views
 * and normalizing are allowed 1e-5.
 */
#include <gtest/gtest.h>
#include <limits>

#include "kit/runtime/Transform.h"
#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

constexpr float kInfinity = std::numeric_limits<float>::infinity();

void ExpectNear(const Vector3D& actual, const Vector3D& expected) {
  EXPECT_NEAR(actual.X, expected.X, 1e-5);
  EXPECT_NEAR(actual.Y, expected.Y, 1e-5);
  EXPECT_NEAR(actual.Z, expected.Z, 1e-5);
}

TEST(Transform, TheLastStepActsFirst) {
  // In X the first gives 1 * 2 + 1 = 3, since the point is scaled before it is moved; the second
  // gives (1 + 1) * 2 = 4.
  Transform moveThenScale, scaleThenMove;
  moveThenScale.Translate({1, 2, 3});
  moveThenScale.Scale({2, 2, 2});
  scaleThenMove.Scale({2, 2, 2});
  scaleThenMove.Translate({1, 2, 3});
  EXPECT_EQ(moveThenScale.TransVector({1, 1, 1}), (Vector3D{3, 4, 5}));
  EXPECT_EQ(scaleThenMove.TransVector({1, 1, 1}), (Vector3D{4, 6, 8}));
}

TEST(Transform, TurnsAboutAnyLengthOfAxis) {
  Transform turn;
  turn.Rotate({0, 0, 2}, 90);
  ExpectNear(turn.TransVector({1, 0, 0}), {0, 1, 0});
  EXPECT_THROW(turn.Rotate({0, 0, 0}, 30), ArgumentException);
  EXPECT_THROW(turn.Rotate({0, 0, 1}, kInfinity), ArgumentException);
  EXPECT_THROW(turn.Translate({kInfinity, 0, 0}), ArgumentException);
}

TEST(Transform, LooksAtAPlace) {
  Transform view;
  view.LookAt({0, 0, -10}, {0, 0, 0}, {0, 5, 0});
  ExpectNear(view.TransVector({0, 0, 0}), {0, 0, 10});
  // The view's Y points down, so a place 1 above the target comes out at -1, still 10 ahead.
  ExpectNear(view.TransVector({0, 1, 0}), {0, -1, 10});
}

TEST(Transform, TransposesBack) {
  Transform transform;
  transform.Translate({1, 2, 3});
  transform.Transpose();
  // Transposing moves the offset into the bottom row, which has no effect on the result here, so
  // the point stays put.
  EXPECT_EQ(transform.TransVector({5, 5, 5}), (Vector3D{5, 5, 5}));
  transform.Transpose();
  EXPECT_EQ(transform.TransVector({5, 5, 5}), (Vector3D{6, 7, 8}));
}

TEST(Vector3D, StandsForAPlaceOnTheGround) {
  EXPECT_EQ(PointF(Vector3D{1, 2, 3}), (PointF{1, 3, 2}));
}

TEST(Vector3D, HasADirectionUnlessZero) {
  Vector3D v{3, 0, 4};
  v.Normalize();
  ExpectNear(v, {0.6f, 0, 0.8f});
  EXPECT_THROW(Vector3D().Normalize(), ArithmeticException);
}

}  // namespace
}  // namespace brothwick
