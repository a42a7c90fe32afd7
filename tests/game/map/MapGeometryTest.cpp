/*
 * Checks the integer arithmetic of MapGeometry with fixed points: views, corners of a path, places
 * in a queue and the choice of a neighbour.
 */
#include <gtest/gtest.h>

#include "game/map/MapGeometry.h"

namespace brothwick {
namespace {

using Side = MapGeometry::Side;

TEST(MapGeometryTest, SeesTheGroundFromAbove) {
  EXPECT_EQ(MapGeometry::TransormTopView({4, 2}), (Point{8, 0}));
  EXPECT_EQ(MapGeometry::TransormIsometricView({8, 0}), (Point{4, 2}));
  // Halves are dropped, so the way back is not exact: {-3, 1} returns as {-2, 1}.
  EXPECT_EQ(MapGeometry::TransormTopView({-3, 1}), (Point{-1, 2}));
  EXPECT_EQ(MapGeometry::TransormIsometricView({-1, 2}), (Point{-2, 1}));
}

TEST(MapGeometryTest, WalksAlongTheAxesOnBothWays) {
  const Point from{0, 0}, to{60, 0};
  EXPECT_EQ(MapGeometry::GetCrossPoint(from, to, Side::First), (Point{30, 15}));
  EXPECT_EQ(MapGeometry::GetCrossPoint(from, to, Side::Second), (Point{30, -15}));
  EXPECT_EQ(MapGeometry::GetCrossPoint({3, 1}, {3, 1}, Side::First), (Point{2, 1}));
}

TEST(MapGeometryTest, QueuesAwayFromTheShop) {
  const Point center{100, 50};
  struct {
    int index, dir;
    Point place;
  } cases[] = {{0, 0, {100, 60}}, {2, 0, {116, 52}}, {2, 1, {116, 68}},
               {2, 2, {84, 68}},  {2, 3, {84, 52}},  {7, 0, {132, 44}}};
  // The direction mirrors the queue around its head at {100, 60}: index 2 lies 16 across and 8 up
  // or down from it, index 7 twice as far.
  for (const auto& c : cases) {
    EXPECT_EQ(MapGeometry::GetVisitOrderPosition(center, c.index, c.dir), c.place)
        << c.index << " to " << c.dir;
  }
}

TEST(MapGeometryTest, ComesByTheCheapestNeighbour) {
  using Neighbors = std::array<MapGeometry::Neighbor, 4>;
  const auto find = [](const Neighbors& neighbors) {
    return MapGeometry::GetNearNeighborNode(neighbors);
  };
  // The two numbers are added: 10, 6 and 6. The last lacks one and is passed over, however small
  // the other is.
  EXPECT_EQ(find({{{1, 9}, {1, 5}, {3, 3}, {{}, 1}}}), 1);  // of two alike the first
  EXPECT_EQ(find({{{1, {}}, {{}, 1}, {}, {}}}), std::nullopt);
  // The largest number means no way, and adding 1 must not wrap it round into a cheap one.
  EXPECT_EQ(find({{{1, INT32_MAX}, {}, {}, {}}}), std::nullopt);
}

}  // namespace
}  // namespace brothwick
