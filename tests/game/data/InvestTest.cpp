/*
 * Checks what an investment plan costs and how it runs to its end, and how an economic trend
 * alters prices and guests. Plans are parsed from one row and then given the fields a case needs.
 * A trend changes only the figures its type is about, so one row is asked again after type_ is
 * replaced.
 */
#include <gtest/gtest.h>

#include "game/data/Economy.h"
#include "game/data/Invest.h"
#include "tests/game/data/TestRow.h"

namespace brothwick::data {
namespace {

// A plan with its price in points and money and its result.
Invest MakePlan(int points, int money, Invest::Result result, int findCount = 0) {
  Invest plan = MakeRow<Invest>(u"0 畑 4 -1 0 0 2 2 0 3 野菜 -1 2|はい|どうぞ");
  plan.costPoint_ = points;
  plan.costMoney_ = money;
  plan.script_[0] = result;
  plan.findCount_ = findCount;
  return plan;
}

// Materials cost 5 percent more for each plan found, up to double: 300 becomes 360 after 4 plans
// and stops at 600. A price in points also stops at 999, one in money does not. A plan for
// customers keeps its price.
TEST(InvestTest, MaterialsGetDearerWithEveryPlanFound) {
  struct {
    int points, money;
    Invest::Result result;
    int found, cost;
  } cases[] = {
      {300, 0, Invest::SCR_SOUP, 4, 360},
      {300, 0, Invest::SCR_SOUP, 25, 600},
      {800, 0, Invest::SCR_SOUP, 10, 999},
      {0, 800, Invest::SCR_SOUP, 10, 1200},
      {0, 1000, Invest::SCR_CUSTOMER, 10, 1000},
      // These come out one lower if any step is wider than a float.
      {0, 100, Invest::SCR_TOPPING, 7, 135},
      {0, 100, Invest::SCR_TOPPING, 19, 195},
  };
  for (const auto& c : cases) {
    EXPECT_EQ(MakePlan(c.points, c.money, c.result, c.found).GetCost(), c.cost) << c.found;
  }
}

TEST(InvestTest, RunsFromItsStartToItsEnd) {
  Invest plan = MakePlan(0, 100, Invest::SCR_SOUP);
  EXPECT_EQ(plan.endTalk_, u"はい\tどうぞ");
  // Before StartExe this has no effect.
  plan.Exe();
  EXPECT_FALSE(plan.IsExe());
  plan.StartExe();
  plan.Exe();
  // One step of the two that the plan takes.
  EXPECT_EQ(plan.GetExeRatio(), 50);
  plan.Exe();
  plan.Exe();
  // A third step no longer counts.
  EXPECT_EQ(plan.exeTime_, 2);
  // A finished plan still counts as running until its result is fetched.
  EXPECT_TRUE(plan.IsComplete() && plan.IsExe());
  plan.isGet_ = Lib::YES;
  EXPECT_FALSE(plan.IsExe());
}

TEST(EconomyTest, ChangesWhatItIsAbout) {
  Economy trend = MakeRow<Economy>(u"0 不況 1 2 6 7 3 50 13 10 1 140");
  // A tenth of 99 is cut to 9 before it is taken off, hence 90 and not 89.
  EXPECT_EQ(trend.GetRamenPrice(99), 90);
  EXPECT_EQ(trend.GetRamenCost(99), 99);
  trend.type_ = Economy::TYPE_GUEST_MONEY_UP;
  // The change follows the sign: -50 moves on to -55.
  EXPECT_EQ(trend.GetCustomerParam(PARAM_BUDGET, -50), -55);
  EXPECT_EQ(trend.GetCustomerParam(PARAM_LINE_LIMIT, 50), 50);
  trend.type_ = Economy::TYPE_SOUP_BOOM_SHIO;
  EXPECT_TRUE(trend.IsBoomSoupType(3));
  EXPECT_FALSE(trend.IsBoomSoupType(4));
  EXPECT_TRUE(trend.IsInSeason(7, 3));
  EXPECT_FALSE(trend.IsInSeason(8, 3));
  EXPECT_FALSE(trend.IsInSeason(7, 2));
}

}  // namespace
}  // namespace brothwick::data
