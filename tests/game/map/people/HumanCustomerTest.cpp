#include <functional>
#include <gtest/gtest.h>

#include "framework/io/SaveVersion.h"
#include "game/data/BalloonIds.h"
#include "game/data/Customer.h"
#include "game/data/ItemData.h"
#include "game/data/Region.h"
#include "game/data/StoreEquip.h"
#include "game/data/ToppingMaterial.h"
#include "game/map/ShopMap.h"
#include "game/map/people/HumanClerk.h"
#include "game/map/people/HumanCustomer.h"
#include "tests/game/BusyGame.h"
#include "tests/game/data/TestTables.h"

namespace brothwick {
namespace {

using GaveUp = HumanCustomer::GaveUp;

class HumanCustomerTest : public testing::Test {
 protected:
  static constexpr int kLineLimit = 4;

  HumanCustomerTest() {
    model_.defParam_[data::PARAM_LINE_LIMIT] = kLineLimit;
    model_.AdjustLv(GameMode::Normal);
    People::GetInstance().RemoveCustomers(*shop_.map_);
  }

  HumanCustomer& Invite() {
    const Point nearby = MapBase::GetCellCenter(shop_.GetTicketChip()->cell_) + Point{-60, 30};
    return People::GetInstance().AddCustomer(model_, *shop_.map_, nearby);
  }
  // They come one after another, and find no seat.
  Vector<Ptr<HumanCustomer>> LineUp(int count) {
    for (const Ptr<StoreInfo::Chair>& chair : shop_.GetChair()) chair->humanID_ = kStranger;
    Vector<Ptr<HumanCustomer>> guests;
    for (int i = 0; i < count; i++) {
      guests.AddElement(&Invite());
      guests[i]->GoStore(shop_);
      Tick(60);
    }
    return guests;
  }
  static void Tick(int ticks = 1) {
    for (; ticks > 0; ticks--) People::GetInstance().Tick();
  }
  static Vector<int> GetPlaces(const Vector<Ptr<HumanCustomer>>& guests) {
    Vector<int> places;
    for (const Ptr<HumanCustomer>& guest : guests) places.AddElement(guest->storeQueueIndex_);
    return places;
  }

  static constexpr int kStranger = 1'000'000;
  BusyGame busy_;
  StoreInfo& shop_ = busy_.GetShop();
  data::Customer& model_ = *busy_.game.player_->GetRegion().GetEnableCustomer()[0];
};

TEST_F(HumanCustomerTest, InterestRisesAndFallsByLevels) {
  HumanCustomer& guest = Invite();
  const struct {
    int count, value, add;
    int newCount, newValue;
  } kCases[] = {
      {1, 50, 30, 1, 80}, {1, 80, 30, 2, 10},   {1, 10, -25, 0, 85}, {0, 10, -25, 0, 0},
      {3, 99, 1, 3, 100}, {3, 100, 50, 3, 100}, {3, 100, -1, 3, 99}, {0, 0, 1000, 3, 100},
  };
  for (const auto& test : kCases) {
    guest.interestCount_ = test.count;
    guest.interestValue_ = test.value;
    guest.AddInterest(test.add);
    EXPECT_EQ(guest.interestCount_, test.newCount) << test.count << "/" << test.value;
    EXPECT_EQ(guest.interestValue_, test.newValue) << test.count << "/" << test.value;
  }
}

TEST_F(HumanCustomerTest, AnAuraOpensThePurse) {
  HumanCustomer& guest = Invite();
  const int budget = guest.haveMoney_;
  guest.SetAura(4);
  EXPECT_EQ(guest.aura_, -1);
  guest.SetAura(0);
  guest.SetAura(0);
  EXPECT_EQ(guest.haveMoney_, budget * 2);
  EXPECT_EQ(guest.haveMoneyMax_, budget * 2);
  guest.AddAuraChageValue(model_.GetAuraMax());
  EXPECT_EQ(guest.aura_, 0);
  guest.AddAuraChageValue(1);
  EXPECT_EQ(guest.aura_, 1);
  EXPECT_EQ(model_.auraValue_, 0);
}

// What he can spend, how fast he eats and how long a line he joins.
TEST_F(HumanCustomerTest, ItemsHungerAndFeverChangeHim) {
  using data::ItemData;
  using Params = std::array<int, data::CUSTOMER_PARAM_END>;
  Player& player = *busy_.game.player_;
  data::Region& region = *busy_.game.regionList_[model_.GetRegion().id_];
  player.state_[STATE_MOVE_ITEM] = 3;
  HumanCustomer& guest = Invite();
  model_.defParam_ = {850, 33, 4};  // his level adds 50 and 7
  model_.AdjustLv(GameMode::Normal);
  const auto getParams = [&] {
    return Params{guest.GetParam(data::PARAM_BUDGET), guest.GetParam(data::PARAM_EAT_SPEED),
                  guest.GetParam(data::PARAM_LINE_LIMIT)};
  };
  const auto use = [&](ItemData::CustomerType type) {
    ItemData& item = *busy_.game.itemList_[type];
    item.mainType_ = ItemData::MAIN_TYPE_CUSTOMER;
    item.subType_ = type;
    item.effectValue_ = 50;
    player.AddUseItem(item);
  };
  const struct {
    const char* name;
    std::function<void()> happens;
    Params params;
  } cases[] = {
      {"as he is", [] {}, {900, 40, 4}},
      {"eating", [&] { guest.ticket_ = MakeRef<RamenTicket>(); }, {900, 40, 4}},
      {"less hungry", [&] { region.appetite_ = region.appetiteDef_ / 2; }, {900, 20, 4}},
      {"full", [&] { region.appetite_ = 0; }, {900, 5, 4}},
      {"a judge", [&] { guest.isReviewer_ = true; }, {900, 240, 4}},
      {"rich", [&] { use(ItemData::CUSTOMER_TYPE_MONEY_UP); }, {1350, 240, 4}},
      {"patient", [&] { use(ItemData::CUSTOMER_TYPE_LINE_WAIT_UP); }, {1350, 240, 6}},
      {"in a hurry", [&] { use(ItemData::CUSTOMER_TYPE_EAT_SPEED_UP); }, {1350, 260, 6}},
      {"going there", [&] { guest.GoStore(shop_); }, {1350, 260, 6}},
      {"feverish",
       [&] {
         shop_.popularStep_ = StoreInfo::FEVER;
         shop_.popularValue_ = 1;
       },
       {2700, 520, 12}},
  };
  for (const auto& c : cases) {
    c.happens();
    EXPECT_EQ(getParams(), c.params) << c.name;
  }
}

TEST_F(HumanCustomerTest, ALineCanBeTooLong) {
  const Vector<Ptr<HumanCustomer>> guests = LineUp(7);
  Tick(5);
  EXPECT_EQ(GetPlaces(guests), (Vector<int>{0, 1, 2, 3, 4, 5, -1}));
  EXPECT_EQ(guests[6]->state_, HumanCustomer::STATE_GO_HOME);
  EXPECT_EQ(guests[6]->GetGaveUp(), GaveUp::LineTooLong);
  EXPECT_EQ(guests[6]->fukidashiNo_, data::ID_NARABISUGI);
  EXPECT_EQ(shop_.line_.GetLast(), 5);
}

TEST_F(HumanCustomerTest, TheLineClosesUpWhenSomebodyLeaves) {
  const Vector<Ptr<HumanCustomer>> guests = LineUp(4);
  const Point second = guests[1]->GetDrawPos();
  guests[1]->ForceGoHome();
  Tick();
  EXPECT_EQ(GetPlaces(guests), (Vector<int>{0, -1, 1, 2}));
  Tick(50);
  EXPECT_EQ(guests[2]->GetDrawPos(), second);
}

// Only one can buy at a time.
TEST_F(HumanCustomerTest, TheLineWaitsWhileSomebodyBuys) {
  const Vector<Ptr<HumanCustomer>> guests = LineUp(4);
  shop_.GetChair()[0]->humanID_ = -1;
  Tick();
  EXPECT_EQ(shop_.GetChair()[0]->humanID_, guests[0]->id_);
  guests[1]->ForceGoHome();
  Tick();
  EXPECT_EQ(GetPlaces(guests), (Vector<int>{0, -1, 1, 2}));
  while (guests[0]->storeQueueIndex_ == 0) Tick();
  EXPECT_TRUE(guests[0]->ticket_);
  Tick(2);
  EXPECT_EQ(GetPlaces(guests), (Vector<int>{-1, -1, 0, 1}));
}

// Only those for whom it is too long.
TEST_F(HumanCustomerTest, PatienceEnds) {
  shop_.menu_[0]->param_[PARAM_FLAVOR] = 0;  // nothing cheers them up
  const Vector<Ptr<HumanCustomer>> guests = LineUp(kLineLimit + 1);
  Tick(50);
  EXPECT_EQ(guests[kLineLimit]->storeQueueIndex_, kLineLimit);
  Tick(200);
  EXPECT_EQ(GetPlaces(guests), (Vector<int>{0, 1, 2, 3, -1}));
  EXPECT_EQ(guests[kLineLimit]->GetGaveUp(), GaveUp::LostPatience);
}

TEST_F(HumanCustomerTest, AClosedShopSendsThemHome) {
  const Vector<Ptr<HumanCustomer>> guests = LineUp(2);
  while (shop_.line_.IsVisited()) shop_.line_.GetGuests()[0]->ForgetStore();
  Tick();
  for (const Ptr<HumanCustomer>& guest : guests) {
    EXPECT_EQ(guest->state_, HumanCustomer::STATE_GO_HOME);
    EXPECT_EQ(guest->GetGaveUp(), GaveUp::ShopClosed);
  }
}

TEST_F(HumanCustomerTest, WhoLeavesTheTicketMachineKnowsWhy) {
  HumanClerk& cook = *shop_.GetBoiler()[0];
  const struct {
    const char* name;
    std::function<void(HumanCustomer& guest)> happens;
    std::optional<GaveUp> why;
  } cases[] = {
      {"all is well", [](HumanCustomer&) {}, std::nullopt},
      {"an empty purse", [](HumanCustomer& guest) { guest.haveMoney_ = 0; }, GaveUp::TooExpensive},
      {"nobody cooks",
       [&](HumanCustomer&) { cook.mainCategory_ = HumanClerk::MAIN_CATEGORY_SERVICE; },
       GaveUp::NothingToEat},
      {"a cook, but no boiler",
       [&](HumanCustomer&) {
         cook.mainCategory_ = HumanClerk::MAIN_CATEGORY_COOKING;
         shop_.GetEquipChip(data::StoreEquip::TYPE_BOIL)[0]->Rebuild(-1);
       },
       GaveUp::NothingToEat},
  };
  for (const auto& test : cases) {
    HumanCustomer& guest = Invite();
    test.happens(guest);
    guest.GoStore(shop_);
    const auto isGoing = [&] { return guest.state_ == HumanCustomer::STATE_GO_HOME; };
    EXPECT_TRUE(busy_.RunUntil(isGoing)) << test.name;
    EXPECT_EQ(guest.GetGaveUp(), test.why) << test.name;
  }
}

TEST_F(HumanCustomerTest, AHungryRegionBuysMoreBesideItsRamen) {
  data::ToppingMaterial& topping = *busy_.game.toppingList_[0];
  shop_.sideMenu_.AddElement(&topping);
  data::Region& region = busy_.game.player_->GetRegion();
  // Pieces that ten guests buy.
  const auto countSold = [&](int appetite) {
    topping.ResetMonthlyReport();
    for (int i = 0; i < 10; i++) {
      region.appetite_ = region.appetiteDef_ * appetite / 100;
      HumanCustomer& guest = Invite();
      guest.haveMoney_ = 10'000;
      guest.GoStore(shop_);
      for (int tick = 0; tick < 1000 && !guest.Does<HumanCustomer::EatOrder>(); tick++) Tick();
      People::GetInstance().RemoveCustomers(*shop_.map_);
    }
    return topping.monthlyBuyCount_;
  };
  const int few = countSold(20);
  EXPECT_GT(few, 0);
  EXPECT_GT(countSold(100), 2 * few);
}

TEST_F(HumanCustomerTest, WhatADamagedSaveNamesIsLeftOut) {
  const Vector<Ptr<HumanCustomer>> guests = LineUp(2);
  const int id = guests[1]->id_;
  guests[0]->modelIndex_ = 9999;
  guests[1]->SetFukidashi({-1'000'000}, 20);  // as wide as a town
  People& people = People::GetInstance();
  const ByteArray saved = SaveBytes(people);
  shop_.clerk_.RemoveAllElements();
  people = {};
  shop_.GetChair()[0]->humanID_ = id;
  LoadBytes(saved, kSaveVersion, people);
  EXPECT_EQ(shop_.GetChair()[0]->humanID_, id);
  EXPECT_TRUE(shop_.GetChair()[1]->IsEmpty()) << "no stranger will come";
  EXPECT_FALSE(people.GetCustomers()[0]->Visible());
  EXPECT_FALSE(people.GetCustomers()[1]->IsTalking());
  Tick();
  ASSERT_EQ(people.GetCustomers().Size(), 1);
  EXPECT_EQ(people.GetCustomers()[0]->id_, id);
  EXPECT_EQ(shop_.line_.GetGuests().Size(), 1);
}

}  // namespace
}  // namespace brothwick
