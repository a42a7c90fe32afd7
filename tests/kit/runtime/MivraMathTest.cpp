#include <cmath>
#include <gtest/gtest.h>

#include "kit/runtime/MivraMath.h"

namespace brothwick {
namespace {

using namespace MivraMath;

TEST(MivraMath, EdgesOfARectangleAreOutside) {
  constexpr Rect kRect{10, 10, 5, 5};
  EXPECT_FALSE(CheckHitPointRect(Point{10, 10}, kRect));
  EXPECT_TRUE(CheckHitPointRect(Point{11, 11}, kRect));
  EXPECT_FALSE(CheckHitPointRect(Point{15, 12}, kRect));
  EXPECT_TRUE(CheckHitPointRect(PointF{10.1f, 14.9f}, RectF(kRect)));
}

TEST(MivraMath, EverythingElseCountsItsEdges) {
  EXPECT_TRUE(CheckHitRect(Rect{0, 0, 10, 10}, Rect{10, 0, 5, 5}));
  EXPECT_FALSE(CheckHitRect(Rect{0, 0, 10, 10}, Rect{11, 0, 5, 5}));
  EXPECT_TRUE(CheckHitPointCircle({3, 4}, {{0, 0}, 5}));
  EXPECT_TRUE(CheckHitCircle({{0, 0}, 2}, {{5, 0}, 3}));
  EXPECT_FALSE(CheckHitCircle({{0, 0}, 2}, {{5.1f, 0}, 3}));
  EXPECT_TRUE(CheckHitPointBox({1, 1, 2}, {0, 0, 0}, {2, 2, 2}));
  EXPECT_FALSE(CheckHitPointBox({1, 1, 3}, {0, 0, 0}, {2, 2, 2}));
}

TEST(MivraMath, TrianglesWindEitherWay) {
  for (const PointF p : {PointF{0, 0}, PointF{2, 0}, PointF{1, 1}, PointF{2, 2}}) {
    EXPECT_TRUE(CheckHitPointTriangle(p, {0, 0}, {4, 0}, {0, 4}));
    EXPECT_TRUE(CheckHitPointTriangle(p, {0, 0}, {0, 4}, {4, 0}));
  }
  EXPECT_FALSE(CheckHitPointTriangle({2.1f, 2}, {0, 0}, {4, 0}, {0, 4}));
}

TEST(MivraMath, SegmentsCross) {
  const struct {
    Point a, b, c, d;
    std::optional<Point> cross;
  } cases[] = {
      {{0, 0}, {10, 0}, {5, -5}, {5, 5}, Point{5, 0}},
      {{0, 0}, {10, 0}, {10, 0}, {10, 5}, Point{10, 0}},
      {{0, 0}, {10, 0}, {5, 0}, {15, 0}, std::nullopt},  // along each other
      {{0, 0}, {10, 0}, {5, 1}, {5, 5}, std::nullopt},
      {{0, 0}, {10, 3}, {7, -9}, {7, 9}, Point{7, 2}},  // toward zero
  };
  for (const auto& [a, b, c, d, cross] : cases) {
    EXPECT_EQ(CheckHitLine(a, b, c, d), cross);
    EXPECT_EQ(CheckHitLine(PointF(a), b, c, d).has_value(), cross.has_value());
  }
  EXPECT_TRUE(CheckHitLinePlane({0, 0}, {10, 0}, {5, 0}, {15, 0}));
  EXPECT_FALSE(CheckHitLinePlane({0, 0}, {10, 0}, {11, 0}, {15, 0}));
  EXPECT_EQ(GetCrossLine({0, 0}, {1, 1}, {4, 0}, {4, 1}), (PointF{4, 4}));
}

TEST(MivraMath, SegmentsMeetRectanglesAndCircles) {
  constexpr RectF kRect{0, 0, 10, 10};
  EXPECT_TRUE(CheckHitLineRect({-5, 5}, {15, 5}, kRect));
  EXPECT_TRUE(CheckHitLineRect({2, 2}, {3, 3}, kRect));
  EXPECT_TRUE(CheckHitLineRect({-1, 1}, {1, -1}, kRect));  // a corner
  EXPECT_FALSE(CheckHitLineRect({-5, 11}, {15, 11}, kRect));

  const auto hit = CheckHitLineCircle({-10, 0}, {10, 0}, {{0, 0}, 5});
  ASSERT_TRUE(hit);
  EXPECT_EQ(hit->CrossPoint, (PointF{-5, 0}));
  EXPECT_EQ(hit->DeltaTime, 0.25f);
  EXPECT_FALSE(CheckHitLineCircle({0, 0}, {10, 0}, {{0, 0}, 5})) << "it only leaves";
  EXPECT_EQ(GetCrossPlane({0, 0}, {10, 0}, {12, 5}), (PointF{12, 0}));
  EXPECT_EQ(GetCrossPlane({1, 1}, {1, 1}, {12, 5}), std::nullopt);
}

TEST(MivraMath, ConvexPolygons) {
  const PointF square[] = {{0, 0}, {10, 0}, {10, 10}, {0, 10}};
  EXPECT_TRUE(IsContainPoint(square, {5, 5}));
  EXPECT_TRUE(IsContainPoint(square, {10, 5}));
  EXPECT_FALSE(IsContainPoint(square, {15, 0})) << "on the line of the first edge";
  EXPECT_TRUE(IsContainPoint({}, {5, 5}));
}

TEST(MivraMath, Angles) {
  const struct {
    float x, z, angle;
  } cases[] = {{1, 0, 90}, {0, 1, 0}, {-1, 0, 270}, {0, -1, 180}, {-1, -1, 225}, {0, 0, 0}};
  for (const auto& [x, z, angle] : cases) EXPECT_EQ(VecToAngle(x, z), angle) << x << " " << z;
  EXPECT_NEAR(VecToAngle({1, 0}, {0, 3}), 90, 1e-4);
  EXPECT_NEAR(VecToAngle({0, 3}, {1, 0}), 270, 1e-4);
  EXPECT_EQ(GetDifferenceAngle(10, 350), 20);
  EXPECT_EQ(GetDifferenceAngle(350, 10), 20);
  EXPECT_EQ(GetDifferenceAngle(0, 180), 180);
  EXPECT_EQ(GetLineSide({0, 1}, {0, 0}, {1, 0}), 1);
  EXPECT_EQ(GetLineSide({0, -1}, {0, 0}, {1, 0}), -1);
  EXPECT_EQ(GetLineSide({9, 0}, {0, 0}, {1, 0}), 0);
}

TEST(MivraMath, CirclesOfATriangle) {
  const PointF a{0, 0}, b{4, 0}, c{0, 3};
  EXPECT_EQ(GetTriangleArea(a, b, c), 6);
  EXPECT_EQ(GetInscribedCircle(a, b, c), (CircleF{{1, 1}, 1}));
  EXPECT_EQ(GetCircumscribedCircle(a, b, c), (CircleF{{2, 1.5f}, 2.5f}));
  EXPECT_EQ(GetEscribedCircle(a, b, c), (CircleF{{3, -3}, 3}));
  EXPECT_EQ(GetEscribedCircle(a, b, c, TriangleSide::BC), (CircleF{{6, 6}, 6}));
}

TEST(MivraMath, Throws) {
  EXPECT_NEAR(GetArrivalAngle(10, 10, 10), 45, 1e-4);
  EXPECT_TRUE(std::isnan(GetArrivalAngle(10, 10, 20)));
  EXPECT_NEAR(GetArrivalDistance(10, 10, 45), 10, 1e-4);
  EXPECT_NEAR(GetArrivalSpeed(10, 45, 10), 10, 1e-4);
}

TEST(MivraMath, PowersAndRoots) {
  const int64_t roots[][2] = {{0, 0},  {1, 1},  {3, 2},   {8, 3},    {10, 3},
                              {15, 4}, {24, 5}, {99, 10}, {100, 10}, {INT64_MAX, 3037000499}};
  for (const auto& [square, root] : roots) EXPECT_EQ(MivraMath::Sqrt(square), root) << square;
  EXPECT_EQ(Pow(3, 4), 81);
  EXPECT_EQ(Pow(3, -2), 1);
  EXPECT_EQ(MivraMath::Cbrt(27), 3);
}

TEST(Cylinder, ConvertsTowardZero) {
  EXPECT_EQ(Cylinder(CylinderF{{{1.9f, 2.9f, 3.9f}, 4.9f}, 5.9f}), (Cylinder{{{1, 2, 3}, 4}, 5}));
}

TEST(MivraMath, SortsNumbersAndRows) {
  std::array<int32_t, 4> numbers{3, -1, 2, -1};
  MivraMath::Sort(numbers);
  EXPECT_EQ(numbers, (std::array<int32_t, 4>{-1, -1, 2, 3}));

  const Rows ascending{{1, 30}, {2, 20}, {3, 10}}, descending{{3, 10}, {2, 20}, {1, 30}};
  Rows rows{{3, 10}, {1, 30}, {2, 20}};
  EXPECT_EQ(QSort(rows, 0, SortOrder::Descending), descending);
  EXPECT_EQ(rows, ascending);
  EXPECT_EQ(QSort(rows, 1, SortOrder::Ascending), descending);
}

TEST(MivraMath, ProjectsPoints) {
  EXPECT_EQ(GetNormalVector({0, 0, 0}, {0, 0, 2}, {2, 0, 0}), (Vector3D{0, 1, 0}));
  const Vector3D seen = TransPoint({1, 2, 4}, Transform(), 90);
  EXPECT_NEAR(seen.X, 150, 1e-4);
  EXPECT_NEAR(seen.Y, 180, 1e-4);
  EXPECT_EQ(seen.Z, 4);
}

}  // namespace
}  // namespace brothwick
