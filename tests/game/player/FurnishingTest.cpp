/*
 * Exchanges the appliances and interiors of a shop that is open and running, and checks stock,
 * money and guests afterwards. BusyGame supplies the shop with its clerks and customers, and the
 * tests let it run until the wanted situation arises. Furnishing answers with a Result, and a
 * refusal has to leave the shop as it was. Appliances are taken from stock and go back to it,
 * while an interior is paid for by the number of pieces it replaces.
 */
#include <gtest/gtest.h>

#include "game/data/StoreEquip.h"
#include "game/player/Furnishing.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/Inspector.h"

namespace brothwick {
namespace {

using data::StoreEquip;
using data::StoreParts;
using Furnishing::Result;

class FurnishingTest : public testing::Test {
 protected:
  // The values are rows of the equipment table, so their order must follow it. The first three
  // also serve as indexes of the places in the shop.
  enum Appliance : int { STOVE, BOILER, WORK_TOP, TWIN_STOVE, BIG_STOVE, BIG_BOILER, BIG_WORK_TOP };
  enum Interior : int { STONE_FLOOR = 9, BARREL_CHAIRS = 20 };

  static StoreEquip& GetModel(Appliance row) {
    return *DataTables::GetInstance().storeEquipList_[row];
  }
  static StoreParts& GetParts(Interior row) {
    return *DataTables::GetInstance().storePartsList_[row];
  }
  // Takes the index of a place, not the row of a model.
  ShopChip::Equip& GetPlace(int index) { return *shop_.equipChips_[index]->store_->equip_; }

  // An exchange moves the old piece from the shop into the stock, so this sum has to stay the
  // same.
  int CountAll(Appliance row) const {  // in stock and in the shop
    const auto isOne = [&](const Ptr<ShopChip>& chip) {
      return chip->store_->equip_->modelID_ == row;
    };
    return GetModel(row).GetNum() +
           static_cast<int>(std::ranges::count_if(shop_.equipChips_, isOne));
  }

  BusyGame busy_;
  StoreInfo& shop_ = busy_.GetShop();
  Player& player_ = Player::GetInstance();
};

TEST_F(FurnishingTest, ExchangesAppliancesInFullUse) {
  constexpr int kAWhile = 500;
  const std::pair<Appliance, Appliance> changes[] = {
      {STOVE, BIG_STOVE}, {BOILER, BIG_BOILER}, {WORK_TOP, BIG_WORK_TOP}};
  Inspector inspector;
  for (const auto& [old, big] : changes) {
    SCOPED_TRACE(ToUtf8(GetModel(big).name_));
    ShopChip::Equip& place = *shop_.GetEquipChip(GetModel(old).type_)[0];
    GetModel(big).Add(1);
    const int had = CountAll(old);
    // The exchange should hit an appliance at work: a clerk is using it and, unless it's the
    // stove, at least one of its objects is taken.
    ASSERT_TRUE(busy_.RunUntil([&, old = old] {
      const bool isCooking = old == STOVE || place.GetEmptyNoodlesNum() < place.objects_.Size();
      return isCooking && place.GetUseClerk();
    }));
    std::vector<Ref<HumanCustomer>> waiting;  // they have paid
    // Picks the guests whose meal has begun but hasn't reached the step of eating. They are the
    // ones who could lose their bowl through the exchange.
    std::ranges::copy_if(BusyGame::GetGuests(), std::back_inserter(waiting), [](const auto& guest) {
      using Meal = HumanCustomer::EatOrder;
      return guest->template Does<Meal>() &&
             guest->template GetFirstScript<Meal>().step < Meal::EAT;
    });
    ASSERT_EQ(Furnishing::Install(place, GetModel(big)), Result::Done);
    EXPECT_EQ(CountAll(old), had);
    EXPECT_EQ(place.HasSoup(), old == STOVE) << "A new stove needn't be waited for";
    // The one piece added above has moved from the stock to the shop and must not be there twice.
    EXPECT_EQ(CountAll(big), 1);
    // Runs tick by tick, so that a fault is reported with the tick at which it appears and a guest
    // is noticed while he is eating.
    for (int tick = 0; tick < kAWhile; tick++) {
      ASSERT_EQ(inspector.FindFault(), "") << "after " << tick << " ticks";
      busy_.Run(1);
      std::erase_if(waiting, BusyGame::IsEating);
    }
    EXPECT_TRUE(busy_.RunUntil([&] {
      std::erase_if(waiting, BusyGame::IsEating);
      return waiting.empty();
    })) << "Somebody went without his bowl";
  }
  // After the three exchanges the kitchen must still finish a dish, so the sales have to rise once
  // more.
  const int64_t sold = shop_.menu_[0]->monthly_.buyCount;
  EXPECT_TRUE(busy_.RunUntil([&] { return shop_.menu_[0]->monthly_.buyCount > sold; }));
}

TEST_F(FurnishingTest, TheLastOfANeededKindStays) {
  ShopChip::Equip& stove = *shop_.GetEquipChip(StoreEquip::TYPE_STOVE)[0];
  GetModel(TWIN_STOVE).Add(1);
  // The shop has a single stove, so it can neither be taken out nor give way to a boiler. The same
  // model is refused as standing there already, the big one because none is in stock. Only the
  // twin stove, of which one was added, may replace it.
  EXPECT_EQ(Furnishing::TakeOut(stove), Result::LastOfItsKind);
  EXPECT_EQ(Furnishing::Install(stove, GetModel(BOILER)), Result::LastOfItsKind);
  EXPECT_EQ(Furnishing::Install(stove, GetModel(STOVE)), Result::StandsThere);
  EXPECT_EQ(Furnishing::Install(stove, GetModel(BIG_STOVE)), Result::OutOfStock);
  // The four refusals above must have changed nothing.
  EXPECT_EQ(stove.modelID_, STOVE);
  EXPECT_EQ(Furnishing::Install(stove, GetModel(TWIN_STOVE)), Result::Done);
  EXPECT_EQ(GetModel(TWIN_STOVE).GetNum(), 0);
}

TEST_F(FurnishingTest, AnEmptyKitchenIsFurnishedStepByStep) {
  for (const Ptr<ShopChip>& chip : shop_.equipChips_) chip->store_->equip_->Rebuild(-1);
  // A kind that is missing already must not block the others: the stove goes in while boiler and
  // work top are still absent.
  for (const Appliance row : {STOVE, BOILER, WORK_TOP}) {
    EXPECT_EQ(Furnishing::Install(GetPlace(row), GetModel(row)), Result::Done);
  }
}

TEST_F(FurnishingTest, AnInteriorCostsWhatAllItsPiecesCost) {
  const std::pair<data::StorePatternPart, int> pieces[] = {{data::ID_WALL, 6},
                                                           {data::ID_FLOOR, 10},
                                                           {data::ID_ENTRANCE, 1},
                                                           {data::ID_COUNTER, 4},
                                                           {data::ID_CHAIR, 4}};
  for (const auto& [part, count] : pieces) {
    EXPECT_EQ(Furnishing::CountPieces(shop_, part), count) << part;
  }
  StoreParts& floor = GetParts(STONE_FLOOR);
  const int before = shop_.pattern_[data::ID_FLOOR];
  const int64_t price = Furnishing::GetPrice(shop_, floor);
  // Adds the difference to the balance, which leaves exactly one less than the price.
  player_.AddMoney(MONEY_TYPE_OTHER, price - 1 - player_.GetMoney());
  EXPECT_EQ(Furnishing::Change(shop_, floor), Result::TooExpensive);
  EXPECT_EQ(shop_.pattern_[data::ID_FLOOR], before);
  player_.AddMoney(MONEY_TYPE_OTHER, 1);
  EXPECT_EQ(Furnishing::Change(shop_, floor), Result::Done);
  EXPECT_EQ(shop_.pattern_[data::ID_FLOOR], STONE_FLOOR);
  EXPECT_EQ(player_.GetMoney(), 0);
  // The money is gone by now, yet the answer isn't TooExpensive: that the floor is there already
  // counts before the price.
  EXPECT_EQ(Furnishing::Change(shop_, floor), Result::StandsThere);
  // Ten pieces at 2,000,000,000 make 20,000,000,000. The price of one still fits in 32 bits, the
  // total doesn't, so it has to be multiplied in 64.
  floor.price_ = 2'000'000'000;
  EXPECT_EQ(Furnishing::GetPrice(shop_, floor), 20'000'000'000);
}

TEST_F(FurnishingTest, GuestsKeepTheirSeatsWhenTheChairsChange) {
  ASSERT_TRUE(busy_.RunUntil([&] { return busy_.FindEater(shop_); }));
  const Ref<HumanCustomer> guest = busy_.FindEater(shop_);
  // Remembers the guest's chair, which must be the same one after the change.
  const Ptr<StoreInfo::Chair> chair = shop_.GetMyChair(guest->id_);
  const int changes = shop_.map_->GetChanges();
  player_.AddMoney(MONEY_TYPE_OTHER, 100'000);
  ASSERT_EQ(Furnishing::Change(shop_, GetParts(BARREL_CHAIRS)), Result::Done);
  EXPECT_GT(shop_.map_->GetChanges(), changes) << "The map still shows the old ones";
  // One tick lets the guest act on the changed shop; he must neither break off his meal nor lose
  // his seat.
  busy_.Run(1);
  EXPECT_TRUE(guest->Does<HumanCustomer::EatOrder>());
  EXPECT_EQ(shop_.GetMyChair(guest->id_), chair);
}

}  // namespace
}  // namespace brothwick
