#include <gtest/gtest.h>

#include "tests/PictureCheck.h"
#include "tests/game/main/modes/RunningHall.h"

namespace brothwick {
namespace {

TEST(MapSelectModeTest, TwoTapsChooseAMap) {
  RunningHall hall;
  hall.Play("soft 地図; frames 2; tap 130 230; frames 4; expect soft 戻る");
  EXPECT_EQ(RunningHall::GetPlayer().mapFocus_, ShopMap::MODE_MAIN);
  hall.Play("tap 130 230; frames 2; expect soft 地図");
  EXPECT_EQ(RunningHall::GetPlayer().mapFocus_, ShopMap::MODE_MAIN);
}

TEST(MapSelectModeTest, LooksAsBefore) {
  RunningHall hall;
  hall.data.customerList_[0]->regularCount_ = 1000;
  hall.Play("soft 地図; frames 2; tap 130 230; frames 2");
  EXPECT_TRUE(brothwick::LooksAsBefore(hall.host.TakePicture(), "map_choice"));
}

}  // namespace
}  // namespace brothwick
