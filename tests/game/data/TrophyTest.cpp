/*
 * Checks when a trophy is won, by asking trophies from table lines about one made-up state of the
 * game.
 */
#include <gtest/gtest.h>

#include "game/data/DataTables.h"
#include "game/data/GameProgress.h"
#include "game/data/Trophy.h"
#include "tests/TestHost.h"
#include "tests/game/data/TestRow.h"

namespace brothwick::data {
namespace {

TEST(TrophyTest, IsWonOnceItsGoalIsReached) {
  TestHost host;
  DataTables tables;
  GameProgress game{tables};
  // This is 2 to the power of 32: cut to 32 bits it would be 0 and miss the first goal.
  game.money = 4'294'967'296;
  game.count[COUNT_LINE_MAX] = 9;
  game.getBestRamen = [](RamenParam param) { return param == PARAM_VOLUME ? 300 : 0; };
  struct {
    StringView goal;
    bool isMet;
  } cases[] = {{u"2 9 1000000", true}, {u"2 11 10", false}, {u"2 11 9", true}, {u"3 6 2 300", true},
               {u"3 6 1 300", false},  {u"2 7 1", false},   {u"2 2 1", false}, {u"2 99 1", true}};
  for (const auto& c : cases) {
    Trophy trophy = MakeRow<Trophy>(u"0 杯 0 0 1 0 " + String(c.goal) + u" 2 0 1000");
    EXPECT_EQ(trophy.CheckTerm(game), c.isMet) << ToUtf8(c.goal);
    trophy.Clear(3, 4);
    EXPECT_TRUE(trophy.IsNew());
    // Once cleared, a trophy isn't won again, even where its goal is still met.
    EXPECT_FALSE(trophy.CheckTerm(game));
  }
  EXPECT_EQ(MakeRow<Trophy>(u"0 <0><1>の一杯 0 0 1 0 3 6 0 150 2 0 9").GetName(), u"コク150の一杯");
}

}  // namespace
}  // namespace brothwick::data
