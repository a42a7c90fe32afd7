/*
 * Checks the test for a point in an outline, and that things turned by quarter steps stay within a
 * cell of 60 by 29.
 */
#include <gtest/gtest.h>

#include "kit/game/CellGeometry.h"

namespace brothwick {
namespace {

TEST(CellGeometryTest, KnowsWhatLiesInAnOutline) {
  // (20, 20) lies in the notch: within the bounds of the outline, yet outside it.
  const Point hook[] = {{0, 0}, {30, 0}, {30, 10}, {10, 10}, {10, 30}, {0, 30}};
  struct {
    Point p;
    bool isInside;
  } cases[] = {{{5, 5}, true},    {{25, 5}, true},  {{5, 25}, true},
               {{20, 20}, false}, {{35, 5}, false}, {{-5, 5}, false}};
  for (const auto& c : cases) {
    EXPECT_EQ(CellGeometry::CheckPointInPolygon(c.p, hook), c.isInside) << c.p.X << ',' << c.p.Y;
  }
}

TEST(CellGeometryTest, TurnsThingsWithinTheirCell) {
  for (int dir = 0; dir < 4; dir++) {
    const Point turned = CellGeometry::RotateCellPoint({20, 10}, dir);
    EXPECT_TRUE((Rect{0, 0, 60, 29}.Contains(turned))) << dir;
  }
  // Half a turn mirrors both ways: 59 - 20 = 39 and 28 - 10 = 18.
  EXPECT_EQ(CellGeometry::RotateCellPoint({20, 10}, 2), (Point{39, 18}));
}

}  // namespace
}  // namespace brothwick
