/*
 * Checks the opponents and events of the game: rival shops, their prize caskets, rallies and
 * contests. The tests fill the tables of the shared AppData, from which rivals, guests and prizes
 * are looked up by index. A rally draws its guests and rivals in Find, and a save has to bring
 * that draw back exactly. Contests depend on each other through the same shared list.
 */
#include <gtest/gtest.h>

#include "game/data/Contest.h"
#include "game/data/Customer.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/RallyData.h"
#include "game/data/Region.h"
#include "tests/TestHost.h"
#include "tests/game/data/TestTables.h"

namespace brothwick::data {
namespace {

// An ordinary rival and a strong one: taste 40, charm 30, impact 80.
constexpr StringView kOrdinary =
    u"0 赤提灯 5 1 1 源 0 0 120 -1 -1 2 6 7 20001 2500 1000 2 50 80 2 1 3 2 2 2 1 2 0 0 40 30 80 1 "
    u"赤麺&500&120&1&0&2|白麺&400&90&2&1&3 屋台";
constexpr StringView kStrong =
    u"0 竜 5 1 0 竜 0 0 120 -1 -1 2 6 7 20001 2500 1000 2 50 80 2 1 3 2 2 2 1 2 0 0 40 30 80 9 "
    u"赤麺&500&120&1&0&2 屋台";

// Level 50 adds half of the base value, 40 to 60, and hard mode doubles that gain to reach 80. The
// result stops at 100, and at level 0 hard mode changes nothing. Rallies use the plain 40.
TEST(EnemyStoreModelTest, GetsStrongerWithItsLevel) {
  const auto rival = MakeRow<EnemyStoreModel>(kOrdinary);
  EXPECT_EQ(rival.GetParam(EnemyStoreModel::PARAM_FLAVOR, 50, GameMode::Normal), 60);
  EXPECT_EQ(rival.GetParam(EnemyStoreModel::PARAM_FLAVOR, 50, GameMode::Hard), 80);
  EXPECT_EQ(rival.GetParam(EnemyStoreModel::PARAM_IMPACT, 100, GameMode::Normal), 100);
  EXPECT_EQ(rival.GetParam(EnemyStoreModel::PARAM_IMPACT, 0, GameMode::Hard), 80);
  EXPECT_EQ(rival.GetRallyParam(EnemyStoreModel::PARAM_FLAVOR), 40);
  EXPECT_EQ(rival.GetSatisfactionMoneyMax(5), 1100);
  // The row names two dishes, but the menu begins with one.
  ASSERT_EQ(rival.menu_.Size(), 1);

  RivalMenu menu = rival.menu_[0];
  menu.AddMonthlyReport();
  menu.ResetMonthlyReport(3);
  // The month just closed is found in the last place. Nothing was added before the next reset, so
  // that place then shows 0.
  EXPECT_EQ(menu.oldMonthly_[2].costPrice, 125);
  menu.ResetMonthlyReport(0);
  EXPECT_EQ(menu.oldMonthly_[2].costPrice, 0);
}

TEST(CasketTest, HoldsTheLastThingWhenNothingElseHits) {
  TestHost host;
  // The prize expected below is the end of this row: 2, 7 and an amount from 1 to 3.
  FillTable(AppData::GetInstance().casketList_, {u"0 3 0 0 100 0 0 2 5 0 0 1 1 0 5 0 2 7 1 3"});
  for (const Casket::Prize& prize : MakeRow<EnemyStoreModel>(kOrdinary).GetCasket()) {
    EXPECT_EQ(prize.look, 2);
    EXPECT_EQ(prize.content.index, 7);
    EXPECT_TRUE(prize.content.num >= 1 && prize.content.num <= 3) << prize.content.num;
  }
}

TEST(RallyDataTest, DrawsItsPanelAndRivalsWhenItOpens) {
  TestHost host;
  AppData& game = AppData::GetInstance();
  FillTable(game.enemyStoreList_, {kOrdinary, kStrong});
  constexpr StringView kGuest = u"0 客 0 0 0 0 0 1 3 800 3 5 3 3 2 0 4 20 0 0 0 腹へった -1 0";
  FillTable(game.customerList_, {kGuest, kGuest, kGuest, kGuest, kGuest, kGuest});
  game.customerList_[5]->defRamenParam_[PARAM_DEPTH] = 50;
  // The default taste was changed after the row was read, so NewGame has to run again for it to
  // take effect.
  game.customerList_[5]->NewGame();

  auto rally =
      MakeRow<RallyData>(u"0 祭り 商店街 1 0 20 0 23 300 2 0 1 -1 5 0 1 2 3 4 5 1 2 3 5 大会");
  EXPECT_FALSE(rally.IsFound());
  // Before the rally opens, only its special guest is on the panel.
  EXPECT_EQ(rally.guest_.Size(), 1);
  rally.Find();
  EXPECT_EQ(rally.guest_.Size(), 4);
  EXPECT_EQ(rally.GetCustomerTaste(PARAM_DEPTH), (RallyData::Taste{27, 3}));
  EXPECT_EQ(rally.GetCustomerTaste(PARAM_CHARISMA), (RallyData::Taste{0, 0}));
  // All guests come from the same row, so all four like the same noodles.
  EXPECT_EQ(rally.GetLikeNoodlesNum(3, 2), 4);
  // The ranks are drawn within a tenth of 20 and of 30, so only their range can be checked.
  EXPECT_TRUE(rally.rivalsRank_[0] >= 18 && rally.rivalsRank_[0] <= 22);
  EXPECT_TRUE(rally.rivalsRank_[1] >= 27 && rally.rivalsRank_[1] <= 33);
  rally.winNum_ = 1;
  EXPECT_FALSE(rally.IsListUp());

  // This row differs from the one above, so equal bytes show that the drawn state came from the
  // save.
  RallyData loaded = MakeRow<RallyData>(u"0 祭り 商店街 1 0 20 0 23 300 2 0 1 -1 0 5 1 2 3 5 大会");
  LoadRow(loaded, SaveRow(rally));
  EXPECT_EQ(SaveRow(loaded), SaveRow(rally));

  // A damaged save may name guests whom nobody knows.
  rally.guest_[1].customer = 6;
  rally.guest_[2].customer = -1;
  LoadRow(loaded, SaveRow(rally));
  EXPECT_EQ(loaded.guest_.Size(), 2);
  // If no known guest is left, the special guest takes the place, so the panel is not empty.
  rally.guest_ = {{6, RallyData::Guest::OTHER}};
  LoadRow(loaded, SaveRow(rally));
  ASSERT_EQ(loaded.guest_.Size(), 1);
  EXPECT_EQ(loaded.guest_[0].customer, loaded.guestSpecial_);
}

// Each contest has two levels here. Clearing the first in one contest gives no block at all until
// the other contest has cleared its first too, so callers must expect GetBlock to return nothing.
TEST(ContestTest, TheLastLevelWaitsForAllContests) {
  auto& contests = AppData::GetInstance().contestList_;
  constexpr StringView kLine = u"0 競う 0 200&120&130&131|600&300&132&133";
  FillTable(contests, {kLine, kLine});
  EXPECT_EQ(contests[0]->GetBlock()->level_, 0);
  contests[0]->block_[0].clear_ = Lib::YES;
  EXPECT_FALSE(contests[0]->GetBlock());
  contests[1]->block_[0].clear_ = Lib::YES;
  EXPECT_EQ(contests[0]->GetBlock()->level_, 1);

  // A save that knows fewer levels leaves the others as they begin.
  Contest grown = MakeRow<Contest>(u"0 競う 0 200&120&130&131|600&300&132&133|900&400&132&133");
  // Set before loading to show that the load resets a level the save does not know.
  grown.block_[2].clear_ = Lib::YES;
  LoadRow(grown, SaveRow(*contests[0]));
  EXPECT_TRUE(grown.block_[0].IsClear());
  EXPECT_FALSE(grown.block_[2].IsClear());
}

}  // namespace
}  // namespace brothwick::data
