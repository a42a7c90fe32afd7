#include <functional>
#include <gtest/gtest.h>
#include <map>

#include "game/data/StoreEquip.h"
#include "game/map/people/HumanClerk.h"
#include "game/map/people/MealRating.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

using EatOrder = HumanCustomer::EatOrder;

void MakeAll(StoreInfo& shop, HumanClerk::Category category) {
  for (const Ptr<HumanClerk>& clerk : shop.clerk_) clerk->mainCategory_ = category;
}

class HumanCustomerMealTest : public testing::Test {
 protected:
  // The first guest who waits for his bowl. He stays here even when he has left the map.
  Ref<HumanCustomer> FindWaiting() {
    Ref<HumanCustomer> found;
    EXPECT_TRUE(busy_.RunUntil([&] {
      for (const Ref<HumanCustomer>& guest : busy_.GetGuests()) {
        const bool isEating = guest->Does<EatOrder>();
        if (isEating && guest->GetFirstScript<EatOrder>().step == EatOrder::WAIT) found = guest;
      }
      return !!found;
    }));
    return found;
  }

  void ExpectLeavesHungry(const Ref<HumanCustomer>& guest) {
    constexpr int kSoon = 100;
    busy_.Run(kSoon);
    EXPECT_FALSE(guest->Does<EatOrder>()) << "He still keeps his seat";
    EXPECT_EQ(guest->satietyLevel_, 0);
    EXPECT_EQ(guest->GetGaveUp(), HumanCustomer::GaveUp::NobodyServes);
  }

  BusyGame busy_;
  StoreInfo& shop_ = busy_.GetShop();
};

TEST_F(HumanCustomerMealTest, NobodyWaitsWhereNobodyCooks) {
  const Ref<HumanCustomer> guest = FindWaiting();
  MakeAll(shop_, HumanClerk::MAIN_CATEGORY_SERVICE);
  ExpectLeavesHungry(guest);
}

TEST_F(HumanCustomerMealTest, NobodyWaitsWhereNobodyServes) {
  const Ref<HumanCustomer> guest = FindWaiting();
  MakeAll(shop_, HumanClerk::MAIN_CATEGORY_COOKING);
  ExpectLeavesHungry(guest);
}

TEST_F(HumanCustomerMealTest, NobodyWaitsWhereTheStoveIsGone) {
  const Ref<HumanCustomer> guest = FindWaiting();
  for (const Ptr<StoreInfo::Equip>& stove : shop_.GetEquipChip(data::StoreEquip::TYPE_STOVE)) {
    stove->Rebuild(-1);
  }
  ExpectLeavesHungry(guest);
}

TEST_F(HumanCustomerMealTest, AtNightNobodyWaitsForACookWhoSleeps) {
  const Ref<HumanCustomer> guest = FindWaiting();
  for (const Ptr<HumanClerk>& clerk : shop_.clerk_) clerk->physical_ = 0;
  busy_.Run(100);
  EXPECT_TRUE(guest->Does<EatOrder>()) << "By day he waits";
  busy_.game.date_.second = 23 * TIME_HOUR;
  ExpectLeavesHungry(guest);
}

TEST_F(HumanCustomerMealTest, NobodyWaitsOnceHisOrderIsLost) {
  const Ref<HumanCustomer> guest = FindWaiting();
  shop_.order_.RemoveElement(guest->ticket_);
  for (const Ptr<HumanClerk>& clerk : shop_.clerk_) clerk->order_.RemoveElement(guest->ticket_);
  ExpectLeavesHungry(guest);
}

// Whatever happens while he still stands at the ticket machine.
TEST_F(HumanCustomerMealTest, WhoHasPaidGetsHisBowl) {
  const struct {
    const char* name;
    std::function<void()> happens;
  } cases[] = {
      {"the soup runs out",
       [&] {
         for (const Ptr<StoreInfo::Equip>& stove :
              shop_.GetEquipChip(data::StoreEquip::TYPE_STOVE)) {
           for (StoreInfo::Equip::Obj& pot : stove->objects_) pot.count_ = 0;
         }
       }},
      {"night falls", [&] { People::GetInstance().ForceReturnCustomer(); }},
  };
  for (const auto& c : cases) {
    Ref<HumanCustomer> guest;
    ASSERT_TRUE(busy_.RunUntil([&] {
      for (const Ref<HumanCustomer>& other : busy_.GetGuests()) {
        if (other->ticket_ && other->Does<HumanCustomer::BuyTicket>()) guest = other;
      }
      return !!guest;
    })) << c.name;
    c.happens();
    EXPECT_TRUE(busy_.RunUntil([&] { return !guest->ticket_; })) << c.name;
    EXPECT_GT(guest->satietyLevel_, 0) << c.name;
  }
}

// With what a beginner can cook.
TEST_F(HumanCustomerMealTest, TheFirstGuestsEatUpAndSomeAreDelighted) {
  constexpr int kGuests = 8;
  std::map<int, EatOrder> meals;
  EXPECT_TRUE(busy_.RunUntil([&] {
    for (const Ref<HumanCustomer>& guest : busy_.GetGuests()) {
      if (!guest->Does<EatOrder>()) continue;
      const auto meal = guest->GetFirstScript<EatOrder>();
      if (meal.step > EatOrder::EAT) meals[guest->id_] = meal;
    }
    return meals.size() == kGuests;
  }));
  int eatenUp = 0, delicious = 0;
  for (const auto& [id, meal] : meals) {
    eatenUp += meal.percent == 100;
    delicious += meal.rating >= MealRating::kDelicious;
  }
  EXPECT_GE(eatenUp, kGuests - 1);
  EXPECT_GE(delicious, 2);
  EXPECT_LE(delicious, kGuests - 2);
}

TEST_F(HumanCustomerMealTest, WhatHeThinksMakesTheShopPopular) {
  const Ref<HumanCustomer> guest = FindWaiting();
  const int popular = shop_.GetStoreParam(STORE_PARAM_POPULAR);
  guest->ClearScript();
  guest->AddCommand(EatOrder{.step = EatOrder::EXPERIENCE, .rating = MealRating::kPerfect});
  while (guest->GetFirstScript<EatOrder>().step != EatOrder::LEAVE) guest->Update();
  EXPECT_EQ(shop_.GetStoreParam(STORE_PARAM_POPULAR), popular + 3);
}

TEST_F(HumanCustomerMealTest, WhoLeavesMostOfItWasNotPleased) {
  Ref<HumanCustomer> guest;
  ASSERT_TRUE(busy_.RunUntil([&] { return !!(guest = busy_.FindEater(shop_)); }));
  guest->ticket_->param_[PARAM_VOLUME] = 999;
  EatOrder meal;
  EXPECT_TRUE(busy_.RunUntil([&] {
    if (guest->Does<EatOrder>()) meal = guest->GetFirstScript<EatOrder>();
    return meal.rating > 0;
  }));
  EXPECT_LT(meal.percent, 50);
  EXPECT_LT(meal.rating, MealRating::kDelicious) << "which a whole bowl would be";
}

TEST_F(HumanCustomerMealTest, HisBowlStaysOnTheCounter) {
  const Ref<HumanCustomer> guest = FindWaiting();
  const Ptr<StoreInfo::Chair> chair = shop_.GetMyChair(guest->id_);
  const int soup = guest->ticket_->GetSoupFeatureIndex();
  EXPECT_TRUE(busy_.RunUntil([&] { return !guest->Does<EatOrder>(); }));
  EXPECT_GT(guest->satietyLevel_, 0);
  EXPECT_GT(chair->emptyBowl_->ratio, 0);
  EXPECT_EQ(chair->emptyBowl_->soup, soup);
  EXPECT_NE(chair->humanID_, guest->id_);
}

}  // namespace
}  // namespace brothwick
