/*
 * Checks that cells and places on the slanted map lead back to each other.
 */
#include <gtest/gtest.h>

#include "game/drawing/MapBase.h"

namespace brothwick {
namespace {

TEST(MapBaseTest, FindsTheCellOfAPlace) {
  // (2 - 5) * 30 = -90 and (2 + 5) * 15 = 105.
  EXPECT_EQ(MapBase::GetCellPos({2, 5}), (Point{-90, 105}));
  for (int y = 0; y < 128; y++) {
    for (int x = 0; x < 128; x++) {
      const Point center = MapBase::GetCellCenter({x, y});
      // These points lie just inside the corners.
      for (const Point step : {Point{0, 0}, {-28, 0}, {28, 0}, {0, -13}, {0, 13}}) {
        ASSERT_EQ(MapBase::GetCellLocation(center + step), (Point{x, y}))
            << step.X << ' ' << step.Y;
      }
    }
  }
}

}  // namespace
}  // namespace brothwick
