#include <gtest/gtest.h>

#include "game/map/RivalSite.h"
#include "game/map/ShopMap.h"
#include "game/player/ClearPoints.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

TEST(ClearPointsTest, EveryAchievementHasItsWorth) {
  struct Company {
    std::array<int, ClearPoints::ACHIEVEMENT_END> values;
    int64_t total;
  };
  const Company companies[] = {
      {{}, 0},
      {{2, 0, 0, 0, 0, 0}, 10'000},
      {{0, 3, 0, 0, 0, 0}, 3'000},
      {{0, 0, 7, 0, 0, 0}, 3'500},
      {{0, 0, 0, 20, 0, 0}, 600},
      {{0, 0, 0, 0, 340, 0}, 340},
      {{0, 0, 0, 0, 0, 65}, 650},
      {{2, 3, 7, 20, 340, 65}, 18'090},
      {{0, 0, 0, 0, 0, 300'000'000}, 3'000'000'000},
  };
  for (const auto& [values, total] : companies) {
    EXPECT_EQ(ClearPoints{values}.GetTotal(), total) << testing::PrintToString(values);
  }
}

TEST(ClearPointsTest, ClerksAndShopsOfRivalsDoNotCount) {
  BusyGame busy;
  const Player& player = *busy.game.player_;
  busy.game.player_->EventFlagOn(FLAG_MAP_CHANGE);
  const ClearPoints before = ClearPoints::Of(player);
  EXPECT_GT(before.values[ClearPoints::CLERKS], 0);
  EXPECT_GT(before.values[ClearPoints::SHOPS], 0);
  ShopMap& lane = *player.museumShopMap_;
  lane.BuildEnemyStore(*RivalSite::Find(lane, *busy.game.enemyStoreList_[0]));
  EXPECT_EQ(ClearPoints::Of(player).values, before.values);
}

}  // namespace
}  // namespace brothwick
