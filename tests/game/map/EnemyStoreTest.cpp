/*
 * Checks how a rival's numbers, charm and clerks follow from its model, the hard mode and the
 * company's rank. The tests change the shared tables and the player first, then build an
 * EnemyStore or call SetEnemyStore, which works with the values of that moment.
 */
#include <gtest/gtest.h>

#include "game/data/ClerkModel.h"
#include "game/data/EnemyStoreModel.h"
#include "game/map/people/HumanClerk.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

class EnemyStoreTest : public testing::Test, protected BusyGame {};

TEST_F(EnemyStoreTest, AHardGameHasStrongerAndDearerRivals) {
  data::EnemyStoreModel& model = *game.enemyStoreList_[0];
  model.param_ = {200, 5, 20};
  model.menu_[0].price_ = 99;
  // The order matters: the flag is set at the end of each pass, so the first row is the plain game
  // and the second the hard one. With 50, the plain values are half as large again, fractions
  // dropped: 200 becomes 300, 5 becomes 7.
  const struct {
    int flavor, charm, impact, dishImpact, price;
  } cases[] = {{300, 7, 30, 30, 99}, {400, 9, 30, 60, 148}};
  for (const auto& [flavor, charm, impact, dishImpact, price] : cases) {
    const EnemyStore rival(model, 50);
    EXPECT_EQ(rival.flavor_, flavor);
    EXPECT_EQ(rival.charm_, charm);
    EXPECT_EQ(rival.impact_, impact);
    const data::RivalMenu& dish = rival.menu_[0];
    // A dish may differ from its shop by a fifth either way, so 300 allows 240 to 360.
    EXPECT_GE(dish.flavor_, flavor * 80 / 100);
    EXPECT_LE(dish.flavor_, flavor * 120 / 100);
    EXPECT_EQ(dish.charm_, 10);
    EXPECT_EQ(dish.impact_, dishImpact);
    EXPECT_EQ(dish.price_, price);
    game.player_->EventFlagOn(FLAG_HARD_MODE);
  }
}

TEST_F(EnemyStoreTest, AHardGameMakesOnlyRivalsMoreCharming) {
  StoreInfo& shop = GetShop();
  ASSERT_GT(shop.menu_[0]->GetCharm(), 8);
  const int ours = shop.GetStoreParam(STORE_PARAM_CHARISMA);
  game.player_->EventFlagOn(FLAG_HARD_MODE);
  EXPECT_EQ(shop.GetStoreParam(STORE_PARAM_CHARISMA), ours);
  shop.SetEnemyStore(*game.enemyStoreList_[0]);
  shop.enemyInfo_->charm_ = 0;
  const int plain = shop.GetStoreParam(STORE_PARAM_CHARISMA);
  shop.enemyInfo_->charm_ = 80;
  // Measured against the same shop with a charm of 0, so that whatever else counts drops out: 80
  // adds a quarter of itself.
  EXPECT_EQ(shop.GetStoreParam(STORE_PARAM_CHARISMA), plain + 20);
}

TEST_F(EnemyStoreTest, RivalsClerksKnowWhatTheCompanysRankAsksFor) {
  const data::EnemyStoreModel& model = *game.enemyStoreList_[0];
  const Clerk& clerk = game.clerkList_[model.clerk_[0]]->clerk_;
  for (const auto& [rank, lv] : {std::pair{25, 1}, {30, 2}, {9, -1}}) {
    game.player_->managementRank_ = rank;
    GetShop().SetEnemyStore(model);
    // The clerk belongs to the shared table and is set up anew each time: the second pass must
    // leave 3 skills, not 6, and the last must take them away.
    EXPECT_EQ(clerk.learnSkill_.Size(), lv == -1 ? 0 : 3) << rank;
    for (const Clerk::Skill& skill : clerk.learnSkill_) EXPECT_EQ(skill.lv, lv) << rank;
    EXPECT_EQ(clerk.peculiarSkill_ == -1, lv == -1) << rank;
  }
  EXPECT_TRUE(GetShop().IsSoupFullMax());
  EXPECT_EQ(GetShop().clerk_.LastElement()->mainCategory_, HumanClerk::MAIN_CATEGORY_COOKING);
}

}  // namespace
}  // namespace brothwick
