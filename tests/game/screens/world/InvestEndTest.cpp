/*
 * Lets investment plans end and checks what the player sees and what the company gets. The first
 * two tests push the closing window themselves, for pictures of four plans and for a story event
 * that follows one. ShopGrowthTest instead marks a plan as due and waits until the running game
 * notices, with guests eating in the shop meanwhile.
 */
#include "game/data/EventIds.h"
#include "game/data/Invest.h"
#include "game/screens/world/InvestEnd.h"
#include "tests/PictureCheck.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

using data::Invest;

class InvestEndTest : public testing::TestWithParam<std::string> {};

// A guest, a clerk, a building and a material: the notice, who comes, and what the player reads.
TEST_P(InvestEndTest, LooksAsBefore) {
  constexpr int kPlans[] = {1, 4, 34, 14};
  MapScene scene({480, 560}, GetParam());
  scene.NewGame(u"ゆげまる軒");
  scene.Photograph(10);
  for (const int row : kPlans) {
    const Ref<SubForm> end = MakeInvestEnd(*scene.data.investmentList_[row]);
    scene.game.forms.Push(end);
    scene.Shoot(35);
    while (scene.game.forms.GetTopForm() != end) scene.Press(KEY_SELECT);
    // By now whatever opened over the window has been read, so these two pictures show the window
    // itself. A result of -1 means that it is still open.
    scene.Shoot(10);
    scene.Shoot(55);
    while (end->GetResult() == -1) scene.Press(KEY_SELECT);
  }
  EXPECT_TRUE(LooksAsBefore(Arrange(scene.pictures, 6), "investment_ends_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, InvestEndTest, testing::Values("ja", "en"));

TEST(InvestStoryTest, GoesOnAfterThePlan) {
  RunningLane lane;
  Invest& plan = *lane.data.investmentList_[1];
  plan.endEvent_ = data::EV_LOCK_MENU;
  // The event's own actions give way to a gift of 7 medals, which is easy to count and proves that
  // the event ran.
  lane.data.eventList_[plan.endEvent_]->moveScript_ = {{data::FixEvent::EVENT_TYPE_GET_MEDAL, 7}};
  const int medals = lane.GetPlayer().GetMedalNum();
  lane.game.forms.Push(MakeInvestEnd(plan));
  lane.Play("until screen 80; read; expect screen none");
  EXPECT_EQ(lane.GetPlayer().GetMedalNum(), medals + 7);
}

// Guests eat in the main shop while the plans to enlarge it end, one after the other.
class ShopGrowthTest : public testing::Test, protected RunningLane {
 protected:
  ShopGrowthTest() {
    GetPlayer().EventFlagOn(FLAG_OPEN_CREATE);
    GetPlayer().GetMainShopInfo().AddMenu(BusyGame::MakeRamen());
    // Gives guests the time to come in, since the shop must grow around them.
    Play("frames 500");
  }

  Invest& EndPlan(int row) {
    Invest& plan = *data.investmentList_[row];
    plan.find_ = Lib::YES;
    // A plan whose time has reached its maximum is due, and the game ends it without further help.
    plan.exeTime_ = plan.exeTimeMax_;
    return plan;
  }

  // Guests go on paying while the shop grows.
  int64_t GetMoneyBeforeSales() const {
    // A sale raises both numbers alike and cancels out: 1000 with an income of 200 gives 800, and
    // after a sale of 50, 1050 less 250 is 800 again.
    return GetPlayer().GetMoney() - GetPlayer().GetMainShopInfo().monthly_.income;
  }

  static constexpr int kFirst = 8;  // of the three plans
};

TEST_F(ShopGrowthTest, ItGrowsBeforeThePlayersEyes) {
  for (int scale = 1; scale <= 3; scale++) {
    EXPECT_FALSE(People::GetInstance().GetCustomers().IsEmpty());
    // Rows 8, 9 and 10 lead to scales 1, 2 and 3. Each pass builds on the shop that the last one
    // left.
    const Invest& plan = EndPlan(kFirst + scale - 1);
    Play("until screen 80");
    const int64_t money = GetMoneyBeforeSales();
    Play("read; until screen none; frames 2; expect screen none");
    EXPECT_EQ(plan.isGet_, Lib::YES);
    EXPECT_EQ(GetPlayer().mainShopScale_, scale);
    EXPECT_EQ(GetMoneyBeforeSales(), money);
    EXPECT_EQ(GetPlayer().mapFocus_, ShopMap::MODE_MAIN);
    // The next pass again expects guests in the shop at its start.
    Play("frames 500");
  }
}

TEST_F(ShopGrowthTest, WhatFailsIsPaidBackOnce) {
  // No shop this wide can be set up, so the growth fails.
  data.storeDataList_[1]->width_ = 99;
  const Invest& plan = EndPlan(kFirst);
  Play("until screen 80");
  const int64_t money = GetPlayer().GetMoney();
  Play("read; until screen none; frames 2; expect screen none");
  // A second refund would add the cost twice. The plan must also have stopped running, and the
  // shop must keep its size.
  EXPECT_EQ(GetPlayer().GetMoney(), money + plan.GetCost());
  EXPECT_FALSE(plan.IsExe());
  EXPECT_EQ(GetPlayer().mainShopScale_, 0);
}

}  // namespace
}  // namespace brothwick
