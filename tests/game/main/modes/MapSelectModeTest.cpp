/*
 * Drives the screen where the player chooses a map, by scripted taps and keys in a RunningLane,
 * and then looks at the focused map, the clock or a picture.
 */
#include <gtest/gtest.h>

#include "tests/PictureCheck.h"
#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

TEST(MapSelectModeTest, TwoTapsChooseAMap) {
  RunningLane lane;
  // The first tap already brings the main shop into focus, yet the screen stays open; a second tap
  // on the same place closes it.
  lane.Play("soft 地図; frames 2; tap 114 150; frames 4; expect soft 戻る");
  EXPECT_EQ(RunningLane::GetPlayer().mapFocus_, ShopMap::MODE_MAIN);
  lane.Play("tap 114 150; frames 2; expect soft 地図");
  EXPECT_EQ(RunningLane::GetPlayer().mapFocus_, ShopMap::MODE_MAIN);
}

// Time stands still there, which doesn't make the machine a slow one.
TEST(MapSelectModeTest, TheGameGoesOnAtItsPace) {
  RunningLane lane;
  lane.data.date_ = {1, 4, 12 * TIME_HOUR};
  lane.form->Push(u"!");
  lane.Play("frames 10; key SELECT; frames 4; soft 地図; frames 25; soft 戻る; frames 2");
  const int before = lane.data.date_.second;
  lane.Play("frames 20");
  // At most 399 may pass in these 20 frames, so the time spent on the map screen must not be made
  // up in one leap.
  EXPECT_LE(lane.data.date_.second - before, 21 * 19);
}

TEST(MapSelectModeTest, ARegionWithoutAShopSaysHowToMoveThere) {
  RunningLane lane;
  lane.data.regionList_[1]->find_ = Lib::YES;
  lane.Play("soft 地図; frames 2; key 3; frames 6; expect screen none");
  lane.Play("tap 90 320; frames 6; expect screen 1; key SELECT; frames 6");
  EXPECT_EQ(RunningLane::GetPlayer().mapFocus_, ShopMap::MODE_MUSEUM);
}

TEST(MapSelectModeTest, LooksAsBefore) {
  RunningLane lane;
  lane.data.customerList_[0]->regularCount_ = 1000;
  lane.Play("soft 地図; frames 2; tap 114 150; frames 2");
  EXPECT_TRUE(brothwick::LooksAsBefore(lane.host.TakePicture(), "map_choice"));
}

}  // namespace
}  // namespace brothwick
