/*
 * Checks what clerks make of their skills and how they share the work. The first tests put one
 * clerk into an empty shop, write skills and boosts into him and compare his speed, his load, his
 * values or the ramen he finishes. The others run a BusyGame until an order or a clerk reaches
 * some state, step in by dismissing, swapping or tiring somebody, and run on to see what becomes
 * of guests, orders and kitchen.
 */
#include <gtest/gtest.h>

#include "game/data/ClerkModel.h"
#include "game/data/ClerkSkill.h"
#include "game/map/ShopMap.h"
#include "game/map/people/HumanClerk.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

// A clerk who has learned nothing, in a shop without a place on a map.
class HumanClerkTest : public testing::Test {
 protected:
  StoreInfo store_;
  Clerk record_;
  // Declared last, because it is built from the two members above.
  HumanClerk clerk_{store_, record_};
};

TEST_F(HumanClerkTest, FastClerksWalkFasterAndBoostsAddToIt) {
  struct Case {
    int skill;
    bool isBoosted, isFever;
    float speed;
  };
  // In multiples of 2.23, a skill of 100 gives 1.25, 200 gives 1.5, 400 gives 2 and 999 gives 4. A
  // boost turns 1.5 into 1.8, a fever lifts an unskilled clerk from 1 to 2, and 999 with both
  // comes to 4.8.
  constexpr Case kCases[] = {
      {0, false, false, 2.23f},     {100, false, false, 2.7875f}, {200, false, false, 3.345f},
      {300, false, false, 3.9025f}, {400, false, false, 4.46f},   {999, false, false, 8.92f},
      {200, true, false, 4.014f},   {0, false, true, 4.46f},      {999, true, true, 10.704f}};
  for (const Case& c : kCases) {
    record_.param_[PARAM_SPEED] = c.skill;
    clerk_.boostTime_[PARAM_SPEED] = c.isBoosted ? 1 : 0;
    store_.popularStep_ = c.isFever ? StoreInfo::FEVER : StoreInfo::GAUGE;
    store_.popularValue_ = 1;
    EXPECT_FLOAT_EQ(clerk_.GetMoveSpeed(), c.speed) << c.skill;
  }
}

TEST_F(HumanClerkTest, GoodWaitersCarryMoreBowls) {
  // The values lie on both sides of the steps: 50 still means one bowl and 51 two; 121, 241 and
  // 481 bring one more each.
  constexpr std::array<std::array<int, 2>, 9> kCases = {
      {{50, 1}, {51, 2}, {120, 2}, {121, 3}, {240, 3}, {241, 4}, {361, 5}, {480, 5}, {481, 6}}};
  for (const auto& [service, bowls] : kCases) {
    record_.param_[PARAM_SERVICE] = service;
    EXPECT_EQ(clerk_.GetCarryNum(), bowls) << service;
  }
}

TEST_F(HumanClerkTest, HelpAndHighSpiritsRaiseWhatHeIsGoodAt) {
  struct Case {
    ClerkParam type;
    bool isBoosted;
    int aura, value;
  };
  // Fractions are dropped. A boost makes 121 of 101, with an aura of 1 it is 1.8 times as much,
  // 181, and an aura of 3 alone gives 2.5 times, 252. A boosted PARAM_SPEED stays 101, for that
  // boost counts in GetMoveSpeed. Nothing goes above 999.
  constexpr Case kCases[] = {{PARAM_COOK, false, 0, 101},   {PARAM_COOK, true, 0, 121},
                             {PARAM_SERVICE, true, 1, 181}, {PARAM_SPEED, true, 0, 101},
                             {PARAM_SPEED, false, 3, 252},  {PARAM_PHYSICAL, true, 4, 999}};
  record_.param_ = {101, 101, 101};
  record_.physicalMax_ = 500;
  for (const Case& c : kCases) {
    clerk_.boostTime_.fill(c.isBoosted ? 1 : 0);
    clerk_.auraLv_ = c.aura;
    EXPECT_EQ(clerk_.GetParam(c.type), c.value) << c.type;
  }
}

TEST_F(HumanClerkTest, ARamenIsAsGoodAsTheCookWhoFinishesIt) {
  struct Case {
    int cook, help;
    int value, feeling;
  };
  // The ramen keeps as many per cent as the cook reaches of its difficulty: 69 of 100 leaves 138
  // of 200. More skill than needed adds nothing, so 999 gives 200, but one help adds a fifth, 240.
  // The icon appears below 70.
  constexpr Case kCases[] = {
      {69, 0, 138, 0}, {70, 0, 140, -1}, {100, 1, 240, -1}, {999, 0, 200, -1}};
  for (const Case& c : kCases) {
    record_.param_[PARAM_COOK] = c.cook;
    clerk_.finishBoostCount_ = c.help;
    // All cases share one clerk, so the icon of the case before has to go first.
    clerk_.SetFeelingIcon(-1, 0);
    RamenTicket ticket;
    ticket.param_.fill(200);  // as difficult as 100
    clerk_.FinishEffect(ticket);
    EXPECT_EQ(ticket.param_[PARAM_VOLUME], c.value) << c.cook;
    EXPECT_EQ(clerk_.feelingIcon_, c.feeling) << c.cook;
    // Help counts for one ramen and is used up by it.
    EXPECT_EQ(clerk_.finishBoostCount_, 0);
  }
}

// Needs a BusyGame that is running and a clerk of this category in its shop, since the result of
// the search is used as it is. Of several clerks it gives the first.
HumanClerk& GetClerk(HumanClerk::Category category) {
  const auto& clerks = BusyGame::GetShop().clerk_;
  return **std::ranges::find(clerks, category,
                             [](const Ptr<HumanClerk>& clerk) { return clerk->mainCategory_; });
}

TEST(ClerksTest, OrdersThatADismissedClerkLeavesBehindSendTheirGuestsHome) {
  constexpr auto kWaiter = HumanClerk::MAIN_CATEGORY_SERVICE,
                 kCook = HumanClerk::MAIN_CATEGORY_COOKING;
  struct Case {
    // The holder has the order in his list; the dismissed one may be somebody else, as in the
    // second case, where the waiter keeps the order but no cook is left.
    HumanClerk::Category holder;
    RamenTicket::State state;
    HumanClerk::Category dismissed;
  };
  constexpr Case kCases[] = {{kWaiter, RamenTicket::STATE_ORDER_WAIT, kWaiter},
                             {kWaiter, RamenTicket::STATE_ORDER_WAIT, kCook},
                             {kCook, RamenTicket::STATE_BOIL, kCook},
                             {kCook, RamenTicket::STATE_BOIL_END, kCook},
                             {kWaiter, RamenTicket::STATE_COMPLETE, kWaiter}};
  for (const Case& c : kCases) {
    BusyGame busy;
    // Keeps the ticket alive, so that it can still be asked for its guest when no clerk has it any
    // more.
    Ref<RamenTicket> order;
    ASSERT_TRUE(busy.RunUntil([&] {
      for (const Ref<RamenTicket>& ticket : GetClerk(c.holder).order_) {
        if (ticket->state_ == c.state) order = ticket;
      }
      return !!order;
    })) << c.state;
    busy.GetShop().RemoveClerk(GetClerk(c.dismissed));
    // Time enough for the guest to give up; a ticket without human_ has lost him.
    busy.Run(300);
    EXPECT_FALSE(order->human_) << c.state;
  }
}

// They finish what they have in their hands, and pass on the rest.
TEST(ClerksTest, GuestsGetTheirRamenWhenCookAndWaiterChangePlaces) {
  constexpr auto kWaiter = HumanClerk::MAIN_CATEGORY_SERVICE,
                 kCook = HumanClerk::MAIN_CATEGORY_COOKING;
  struct Case {
    HumanClerk::Category holder;
    RamenTicket::State state;
  };
  constexpr Case kCases[] = {{kWaiter, RamenTicket::STATE_ORDER_WAIT},
                             {kCook, RamenTicket::STATE_BOIL},
                             {kCook, RamenTicket::STATE_BOIL_END},
                             {kWaiter, RamenTicket::STATE_COMPLETE}};
  for (const Case& c : kCases) {
    BusyGame busy;
    HumanClerk &waiter = GetClerk(kWaiter), &cook = GetClerk(kCook);
    Ref<RamenTicket> order;
    ASSERT_TRUE(busy.RunUntil([&] {
      for (const Ref<RamenTicket>& ticket : GetClerk(c.holder).order_) {
        if (ticket->state_ == c.state) order = ticket;
      }
      return !!order;
    })) << c.state;
    std::swap(waiter.mainCategory_, cook.mainCategory_);
    // Stops at either end, the guest gone or eating, and the check after it tells which it was.
    busy.RunUntil(
        [&] { return !order->human_ || order->state_ == RamenTicket::STATE_EAT_CUSTOMER; });
    EXPECT_TRUE(order->human_) << c.state;
  }
}

TEST(ClerksTest, AWaiterStepsBackOnceHeHasAnOrder) {
  BusyGame busy;
  const HumanClerk& waiter = GetClerk(HumanClerk::MAIN_CATEGORY_SERVICE);
  // Both waits are needed: his list is also empty before the first order, so the second alone
  // could end too early.
  ASSERT_TRUE(busy.RunUntil([&] { return !waiter.order_.IsEmpty(); }));
  ASSERT_TRUE(busy.RunUntil([&] { return waiter.order_.IsEmpty(); }));
  const Point place = MapBase::GetCellCenter(waiter.GetUnderChip()->cell_);
  EXPECT_NE(waiter.GetPosition(), place);
  EXPECT_TRUE(busy.RunUntil([&] { return waiter.GetPosition() == place; }));
}

TEST(ClerksTest, CooksHelpThemselvesFromTheFridge) {
  BusyGame busy;
  const auto& models = busy.game.storeEquipList_;
  const auto fridge = std::ranges::find(models, data::StoreEquip::O_TYPE_COOK_UP,
                                        [](const auto& model) { return model->exType_; });
  HumanClerk& cook = GetClerk(HumanClerk::MAIN_CATEGORY_COOKING);
  // Taken before the fridge is there, because the boost is a percentage of this unboosted skill.
  const int skill = cook.GetParam(PARAM_COOK);
  busy.GetShop().equipChips_[0]->store_->equip_->Rebuild((*fridge)->id_);
  ASSERT_TRUE(busy.RunUntil([&] { return cook.boostTime_[PARAM_COOK] > 0; }));
  EXPECT_EQ(cook.GetParam(PARAM_COOK), skill + skill * (*fridge)->exEffect_ / 100) << "as it says";
  EXPECT_NE(cook.overwriteSeb_, -1) << "nobody sees what he does there";
}

TEST(ClerksTest, ASkilledFinishMakesARamenBetter) {
  BusyGame busy;
  HumanClerk& cook = GetClerk(HumanClerk::MAIN_CATEGORY_COOKING);
  // Each call needs a fresh ticket, as FinishEffect changes the values of the one it gets.
  const auto finish = [&] {
    RamenTicket ticket;
    ticket.param_.fill(200);
    cook.FinishEffect(ticket);
    return ticket.param_[PARAM_VOLUME];
  };
  // Has to be measured before the skill is learned, or there would be nothing to compare with.
  const int plain = finish();
  data::ClerkSkill& skill = *busy.game.clerkSkillList_[0];
  skill.type_ = data::ClerkSkill::TYPE_FINISH_UP;
  skill.effect_ = 50;
  cook.clerk_->AddSkill(0);
  cook.clerk_->skill_[0] = 0;
  EXPECT_EQ(finish(), plain + plain / 2);
}

TEST(ClerksTest, CooksOfALargeShopHaveDutiesOfTheirOwn) {
  BusyGame busy;
  StoreInfo& shop = busy.GetShop();
  const HumanClerk& cook = GetClerk(HumanClerk::MAIN_CATEGORY_COOKING);
  EXPECT_EQ(cook.GetCategoryStr(), u"調理");
  while (!shop.IsSubCategoryEnable()) shop.dataModelID_++;
  // The loop has moved the shop on to the first model with sub categories. The cook's title then
  // names his duty as well, while the waiter's stays short.
  EXPECT_EQ(cook.GetCategoryStr(), u"調理/麺・ｽｰﾌﾟ");
  EXPECT_EQ(cook.GetCategoryShortStr(), u"調/麺");
  EXPECT_EQ(GetClerk(HumanClerk::MAIN_CATEGORY_SERVICE).GetCategoryStr(), u"接客");
}

TEST(ClerksTest, ACookWhoFallsAsleepLeavesHisOrdersToAnother) {
  BusyGame busy;
  HumanClerk& tired = GetClerk(HumanClerk::MAIN_CATEGORY_COOKING);
  // The second cook is the one who can take over the orders.
  busy.GetShop().AddClerk(busy.game.clerkList_[0]->clerk_).mainCategory_ =
      HumanClerk::MAIN_CATEGORY_COOKING;
  ASSERT_TRUE(busy.RunUntil([&] { return !tired.order_.IsEmpty(); }));
  tired.physical_ = 0;
  // He need not fall asleep in the very tick in which his strength is gone, so the game runs until
  // he does.
  ASSERT_TRUE(busy.RunUntil([&] { return tired.IsSleeping(); }));
  // Looks at every tick of his sleep, not just the first, so an order handed to him in between is
  // noticed.
  for (; tired.IsSleeping(); busy.Run(1)) ASSERT_TRUE(tired.order_.IsEmpty());
}

TEST(ClerksTest, HighSpiritsLetNobodyOversleep) {
  BusyGame busy;
  HumanClerk& tired = GetClerk(HumanClerk::MAIN_CATEGORY_COOKING);
  tired.physical_ = 0;
  ASSERT_TRUE(busy.RunUntil([&] { return tired.IsSleeping(); }));
  tired.StartAura();
  ASSERT_TRUE(busy.RunUntil([&] { return !tired.IsSleeping(); }));
  // physical_ counts in thousandths, so full strength is 1000 times the value. That value comes
  // from his record, because the aura raises what HumanClerk::GetParam gives.
  EXPECT_EQ(tired.physical_, 1000 * tired.clerk_->GetParam(PARAM_PHYSICAL));
}

TEST(ClerksTest, InTheMorningTheKitchenIsReady) {
  BusyGame busy;
  StoreInfo& shop = busy.GetShop();
  ASSERT_TRUE(busy.RunUntil([] { return GameDate::GetNow().IsNightTime(); }));
  // Makes sure that there is something to refill; otherwise the check in the morning would prove
  // nothing.
  EXPECT_FALSE(shop.IsSoupFullMax()) << "Nobody has eaten";
  ASSERT_TRUE(busy.RunUntil([] { return GameDate::GetNow().IsNightEndTime(); }));
  EXPECT_TRUE(shop.IsSoupFullMax());
  for (const Ptr<ShopChip>& chip : shop.equipChips_) {
    EXPECT_EQ(chip->store_->equip_->emptyBowl_, 0);
  }
  for (const Ptr<StoreInfo::Chair>& chair : shop.GetChair()) {
    EXPECT_EQ(chair->emptyBowl_->soup, -1);
  }
}

}  // namespace
}  // namespace brothwick
