/*
 * Checks where a rival's shop lies for a plot on either side of the road.
 */
#include <gtest/gtest.h>

#include "game/data/StoreData.h"
#include "game/map/RivalSite.h"

namespace brothwick {
namespace {

TEST(RivalSiteTest, TheFrontRowStandsOnThePavement) {
  data::StoreData kind;
  kind.width_ = 4;
  kind.height_ = 3;
  // From plot column 10 a width of 4 covers columns 9 to 12 with the road on the left, and 8 to 11
  // with it on the right.
  RivalSite site{.kind = &kind, .plot = {10, 5}, .isRoadOnLeft = true};
  EXPECT_EQ(site.GetArea(), (Rect{9, 5, 4, 3}));
  EXPECT_EQ(site.GetMiddle(), (Point{180, 255}));
  site.isRoadOnLeft = false;
  EXPECT_EQ(site.GetArea(), (Rect{8, 5, 4, 3}));
  EXPECT_EQ(site.GetMiddle(), (Point{120, 225}));
}

}  // namespace
}  // namespace brothwick
