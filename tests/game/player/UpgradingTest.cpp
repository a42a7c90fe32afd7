/*
 * Checks the buying of upgrade levels, the locks between tiers and the effect of one upgrade on
 * recipes. Upgrading::Buy looks at the level an upgrade has: it raises it for money or soul
 * points, opens a lock for some of both, or tells what is missing and takes nothing. The second
 * test holds the difficulty that Upgrading foresees against the one a recipe really gets.
 */
#include <gtest/gtest.h>

#include "game/player/Player.h"
#include "game/player/Upgrading.h"
#include "game/records/AppData.h"
#include "tests/TestHost.h"
#include "tests/game/BusyGame.h"
#include "tests/game/data/TestRow.h"

namespace brothwick {
namespace {

using data::Custom;
using enum Upgrading::Result;

// The company has rank 1. The second tier of the first upgrade wants that and some of both; that of
// the other one wants a higher rank.
TEST(UpgradingTest, LooksAtPriceLockAndLimit) {
  // Levels come in tiers of ten, and a pair such as 100,20 holds the first price of a tier and its
  // step. Level 9 thus costs 100 + 9 * 20 = 280, and level 49, the tenth of a tier with 1,1, costs
  // 1 + 9 = 10. The lock at level 10 asks for 3000 in money and 40 points.
  constexpr StringView kOpen =
      u"0 材料みがき 2 0 0 100,20 3 2 0 1 2 1 40 2 2 3000 300,40 0 1,1 0 1,1 0 1,1";
  constexpr StringView kRanked = u"2 もりつけ教室 2 1 0 5,1 2 2 0 5 2 2 100 6,1 0 1,1 0 1,1 0 1,1";
  const struct {
    const char* name;
    StringView row;
    // The levels bought so far, so 10 stands at the lock and 50 is the end.
    int level;
    int money, points;  // of the player
    Upgrading::Result result;
    int paidMoney, paidPoints;
  } kCases[] = {
      {"the first level", kOpen, 0, 100, 0, Raised, 100, 0},
      {"the last one of a tier", kOpen, 9, 280, 0, Raised, 280, 0},
      {"too little money", kOpen, 9, 279, 50, NoMoney, 0, 0},
      {"for soul points", kRanked, 2, 0, 7, Raised, 0, 7},
      {"too few of them", kRanked, 2, 5000, 6, NoPoints, 0, 0},
      {"a lock", kOpen, 10, 3000, 40, Unlocked, 3000, 40},
      {"a lock that wants more points", kOpen, 10, 3000, 39, NoPoints, 0, 0},
      {"a lock that wants more money", kOpen, 10, 2999, 40, NoMoney, 0, 0},
      {"a lock for higher ranks", kRanked, 10, 5000, 50, LowRank, 0, 0},
      {"the last level", kOpen, 49, 5000, 50, Raised, 10, 0},
      {"no level after it", kOpen, 50, 5000, 50, Complete, 0, 0},
  };
  for (const auto& test : kCases) {
    SCOPED_TRACE(test.name);
    const TestHost host;
    AppData::GetInstance().player_ = std::make_unique<Player>();
    Player& player = Player::GetInstance();
    // Money and points can only be added, so the difference to the wanted sum is booked.
    player.AddMoney(MONEY_TYPE_OTHER, test.money - player.GetMoney());
    player.AddResearchPoint(test.points - player.GetResearchPoint());
    auto upgrade = data::MakeRow<Custom>(test.row);
    upgrade.exeNum_ = test.level;
    EXPECT_EQ(Upgrading::Buy(upgrade), test.result);
    EXPECT_EQ(player.GetMoney(), test.money - test.paidMoney);
    EXPECT_EQ(player.GetResearchPoint(), test.points - test.paidPoints);
    // Opening a lock pays for no level; the next one has to be bought separately.
    EXPECT_EQ(upgrade.exeNum_, test.level + (test.result == Raised ? 1 : 0));
    // Reads as: if the result is Unlocked, the upgrade is open.
    EXPECT_TRUE(upgrade.IsOpen() || test.result != Unlocked);
  }
}

TEST(UpgradingTest, PolishedToppingsMakeARamenHarderToCook) {
  BusyGame busy;
  const Ref<RamenRecipe> ramen = busy.GetShop().menu_[0];
  for (int i = 0; i < 3; i++) ramen->AddTopping({.id_ = 0});
  Custom& polish = *busy.game.customList_[Custom::TYPE_QUALITY_UP];
  // Foreseeing must not change the recipe. One level more then has to bring exactly the foreseen
  // amount.
  const int before = ramen->GetDifficult(), harder = Upgrading::ForeseeDifficulty(polish);
  EXPECT_GT(harder, 0);
  EXPECT_EQ(ramen->GetDifficult(), before);
  polish.exeNum_++;
  EXPECT_EQ(ramen->GetDifficult(), before + harder);
  // For this upgrade the forecast is 0, not a negative number.
  EXPECT_EQ(Upgrading::ForeseeDifficulty(*busy.game.customList_[Custom::TYPE_DIFFICULT_DOWN]), 0);
}

}  // namespace
}  // namespace brothwick
