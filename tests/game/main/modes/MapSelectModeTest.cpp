#include <gtest/gtest.h>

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

}  // namespace
}  // namespace brothwick
