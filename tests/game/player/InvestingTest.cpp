/*
 * Follows investment plans from their start to their result. Begin() checks and pays, the running
 * game lets the time pass, and the finished plan changes the company, its tables or its shop.
 * Where the time doesn't matter, a test calls Finish() itself. Plans, prices and the number that
 * may run at once are overwritten in the tables, so the cases don't depend on the data there.
 */
#include <functional>
#include <gtest/gtest.h>

#include "game/data/ChipModel.h"
#include "game/data/ClerkModel.h"
#include "game/data/EventIds.h"
#include "game/data/Invest.h"
#include "game/data/NoodlesMaterial.h"
#include "game/data/Region.h"
#include "game/data/SoupMaterial.h"
#include "game/data/StoreData.h"
#include "game/data/ToppingMaterial.h"
#include "game/player/Investing.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

using data::Invest, Investing::Result;

// A new company has 5000G and 50 soul points.
TEST(InvestingTest, BeginsWhatThePlayerCanPay) {
  // A price in points replaces the one in money: with 50 points asked, the 9999G aren't taken and
  // 5000G remain. Each limit is tested from both sides: 5000 and 5001G, 50 and 51 points, one and
  // two plans running where two may.
  const struct {
    const char* name;
    int money, points, running, limit;
    Result result;
  } kCases[] = {
      {"all the money", 5000, 0, 0, 1, Result::Done},
      {"one more than there is", 5001, 0, 0, 1, Result::NoMoney},
      {"points instead of money", 9999, 50, 0, 1, Result::Done},
      {"too few points", 1, 51, 0, 1, Result::NoPoints},
      {"room for one more", 1, 0, 1, 2, Result::Done},
      {"as many as may run", 1, 0, 2, 2, Result::TooMany},
  };
  for (const auto& test : kCases) {
    SCOPED_TRACE(test.name);
    // A new game for each case, because money, points and running plans would carry over.
    const BusyGame busy;
    Player& player = Player::GetInstance();
    const auto& plans = busy.game.investmentList_;
    player.state_[STATE_INVEST_NUM] = test.limit;
    // These are started without Begin(), so they cost nothing and the amounts below concern plan 0
    // alone.
    for (int i = 1; i <= test.running; i++) plans[i]->StartExe();
    Invest& plan = *plans[0];
    plan.costMoney_ = test.money;
    plan.costPoint_ = test.points;
    EXPECT_EQ(Investing::Begin(plan), test.result);
    const bool isPaid = test.result == Result::Done;
    EXPECT_EQ(plan.IsExe(), isPaid);
    EXPECT_EQ(player.GetMoney(), 5000 - (isPaid && test.points == 0 ? test.money : 0));
    EXPECT_EQ(player.GetResearchPoint(), 50 - (isPaid ? test.points : 0));
    // A plan that has begun can't begin again, and one that was refused still has the same reason
    // against it.
    EXPECT_EQ(Investing::Check(plan), isPaid ? Result::RunsAlready : test.result);
  }
}

TEST(InvestingTest, ThoseThatAreFoundLaterAreDearer) {
  constexpr int kEvent = 1, kCost = 1000;
  BusyGame busy;
  std::vector<int> found;
  // Gives the topping plans the same price, so that a difference at the end can come only from the
  // order in which they are found.
  for (const auto& plan : busy.game.investmentList_) {
    if (plan->GetResult() != Invest::SCR_TOPPING) continue;
    plan->costMoney_ = kCost;
    plan->costPoint_ = 0;
    found.push_back(plan->id_);
  }
  SkipStory();
  data::FixEvent& event = *busy.game.eventList_[kEvent];
  event.exeNum_ = 0;
  // One event finds both plans, one after the other. The first keeps its price of 1000 and the
  // second must cost more. at() throws if the table has fewer than two such plans.
  event.moveScript_ = {{data::FixEvent::EVENT_TYPE_FIND_INVEST, found.at(0)},
                       {data::FixEvent::EVENT_TYPE_FIND_INVEST, found.at(1)}};
  ASSERT_TRUE(Player::GetInstance().StartEvent(kEvent));
  busy.Run(5);
  EXPECT_EQ(busy.game.investmentList_[found[0]]->GetCost(), kCost);
  EXPECT_GT(busy.game.investmentList_[found[1]]->GetCost(), kCost);
}

// The player has paid for it, and World counts the hours.
TEST(InvestingTest, EveryKindOfPlanBringsWhatItSays) {
  const BusyGame busy;
  const AppData& game = busy.game;
  // Looks through the regions for one whose customers include this row.
  const auto isKnown = [&](int guest) {
    return std::ranges::any_of(game.regionList_, [&](const auto& region) {
      const auto known = region->GetEnableCustomer();
      return known.IndexOf(Ptr(game.customerList_[guest].get())) >= 0;
    });
  };
  const struct {
    const char* name;
    int plan;
    std::function<bool()> isThere;
  } kCases[] = {
      {"a guest", 1, [&] { return isKnown(5); }},
      {"a clerk", 4, [&] { return game.clerkList_[4]->IsFound(); }},
      {"a larger shop", 8, [&] { return game.player_->mainShopScale_ == 1; }},
      {"flour", 11, [&] { return game.noodlesMaterialList_[2]->IsOnSale(); }},
      {"dried fish", 14, [&] { return game.soupMaterialList_[4]->IsOnSale(); }},
      {"a taste of it", 15, [&] { return game.soupMaterialList_[5]->GetNum() > 0; }},
      {"butter", 20, [&] { return game.toppingList_[7]->IsOnSale(); }},
      {"a jukebox", 34, [&] { return game.chipModelList_[11]->GetNum() == 1; }},
  };
  Player& player = *game.player_;
  player.AddMoney(MONEY_TYPE_OTHER, 100'000);
  // The cases share one game and one purse. Each plan is finished before the next begins, so they
  // don't compete for the number that may run.
  for (const auto& [name, row, isThere] : kCases) {
    SCOPED_TRACE(name);
    Invest& plan = *game.investmentList_[row];
    plan.find_ = Lib::YES;
    // Shortens the plan, so that the wait below is brief.
    plan.exeTimeMax_ = 2;
    ASSERT_EQ(Investing::Begin(plan), Result::Done);
    // Ensures that the plan brings it, and that it wasn't there from the beginning.
    EXPECT_FALSE(isThere());
    EXPECT_TRUE(BusyGame::RunUntil([&] { return plan.isGet_ == Lib::YES; }));
    EXPECT_TRUE(isThere());
  }
}

TEST(InvestingTest, AShopThatCannotGrowCostsNothing) {
  BusyGame busy;
  Player& player = Player::GetInstance();
  Invest& plan = **std::ranges::find(busy.game.investmentList_, Invest::SCR_MAIN_SHOP,
                                     [](const auto& row) { return row->GetResult(); });
  plan.find_ = Lib::YES;
  player.AddMoney(MONEY_TYPE_OTHER, plan.GetCost());
  const int64_t money = player.GetMoney();
  ASSERT_EQ(Investing::Begin(plan), Result::Done);
  ASSERT_LT(player.GetMoney(), money);

  int& width = busy.game.storeDataList_[1]->width_;
  // The old width is kept to be put back for the second attempt.
  const int planned = std::exchange(width, 99);  // the street has no room for that
  const Rect before = busy.GetShop().area_;
  // The failure has to undo the payment as well: the shop keeps its area, the money returns to the
  // sum before Begin(), and the event of the expansion stays off.
  EXPECT_FALSE(Investing::Finish(plan));
  EXPECT_EQ(busy.GetShop().area_, before);
  EXPECT_EQ(player.GetMoney(), money);
  EXPECT_FALSE(Player::CheckEvent(data::EV_EXPANSION_END)) << "It brings equipment";

  width = planned;
  // Works only if the failed plan no longer counts as running.
  EXPECT_EQ(Investing::Begin(plan), Result::Done) << "He can try again";
  EXPECT_TRUE(Investing::Finish(plan));
  EXPECT_EQ(player.mainShopScale_, 1);
  EXPECT_EQ(plan.isGet_, Lib::YES);
  EXPECT_TRUE(Player::CheckEvent(data::EV_EXPANSION_END));
}

}  // namespace
}  // namespace brothwick
