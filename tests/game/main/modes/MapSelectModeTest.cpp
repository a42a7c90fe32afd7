#include <gtest/gtest.h>

#include "tests/PictureCheck.h"
#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

TEST(MapSelectModeTest, TwoTapsChooseAMap) {
  RunningLane lane;
  lane.Play("soft 地図; frames 2; tap 114 150; frames 4; expect soft 戻る");
  EXPECT_EQ(RunningLane::GetPlayer().mapFocus_, ShopMap::MODE_MAIN);
  lane.Play("tap 114 150; frames 2; expect soft 地図");
  EXPECT_EQ(RunningLane::GetPlayer().mapFocus_, ShopMap::MODE_MAIN);
}

TEST(MapSelectModeTest, ARegionWithoutAShopSaysHowToMoveThere) {
  RunningLane lane;
  lane.data.regionList_[1]->find_ = Lib::YES;
  lane.Play("soft 地図; frames 2; tap 90 320; frames 6; expect screen 1; key SELECT; frames 6");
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
