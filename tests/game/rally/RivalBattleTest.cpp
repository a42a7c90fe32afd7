/*
 * Checks who is called to judge the battle that MakeRivalBattle sets up for a rival. The
 * customers' regularCount_, the regions found and the date of the game go in, and the customers in
 * guest_ come out.
 */
#include <gtest/gtest.h>
#include <set>

#include "game/data/Customer.h"
#include "game/data/EnemyStoreModel.h"
#include "game/rally/RivalBattle.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

// He is known for his soy sauce soup. In the first region residents 0, 1 and 3 like it, in the
// second one 14 does.
TEST(RivalBattleTest, IsJudgedByThoseWhoLikeHisSoup) {
  BusyGame busy;
  AppData& game = busy.game;
  game.regionList_[1]->find_ = Lib::YES;
  const data::EnemyStoreModel& rival = *game.enemyStoreList_[0];
  // always names those who must be there, others says how many more there are. With regulars 0, 2,
  // 8, 9 and 10, resident 0 is certain and three others make it four; a lone regular 2 judges
  // alone.
  const struct {
    const char* name;
    std::vector<int> regulars, always;
    int others;
  } cases[] = {
      {"nobody is a regular", {}, {0, 1, 3}, 1},
      {"a single regular", {2}, {2}, 0},
      {"others fill up", {0, 2, 8, 9, 10}, {0}, 3},
      {"nobody likes it", {2, 8, 9, 10, 11}, {}, 4},
  };
  for (const auto& c : cases) {
    for (const auto& customer : game.customerList_) customer->regularCount_ = 0;
    for (const int regular : c.regulars) game.customerList_[regular]->regularCount_ = 1'000'000;
    const data::RallyData battle = MakeRivalBattle(rival);
    std::set<int> guests;
    for (const data::RallyData::Guest& guest : battle.guest_) {
      EXPECT_EQ(guest.kind, data::RallyData::Guest::OTHER) << c.name;
      guests.insert(guest.customer);
    }
    EXPECT_EQ(guests.size(), c.always.size() + c.others) << c.name;
    for (const int guest : c.always) EXPECT_TRUE(guests.contains(guest)) << c.name << guest;
  }
}

TEST(RivalBattleTest, HasTheSameJudgesForAMonth) {
  BusyGame busy;
  std::set<std::vector<int>> panels;
  for (int month = 1; month <= 12; month++) {
    busy.game.date_.month = month;
    for (int time = 0; time < 3; time++) {
      std::vector<int> panel;
      for (const auto& guest : MakeRivalBattle(*busy.game.enemyStoreList_[2]).guest_) {
        panel.push_back(guest.customer);
      }
      panels.insert(panel);
    }
  }
  // Twelve months with three draws each make 36 panels. If a month keeps its judges, at most 12
  // different ones are left, and more than one shows that they change at all.
  EXPECT_GT(panels.size(), 1);
  EXPECT_LE(panels.size(), 12);
}

}  // namespace
}  // namespace brothwick
