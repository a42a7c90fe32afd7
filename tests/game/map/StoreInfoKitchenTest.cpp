/*
 * Checks which piece of kitchen equipment the shop picks when asked for a place to boil noodles,
 * lift them out, set a bowl or take soup. Each test furnishes the slots from the first on, then
 * writes tickets, counts and bowl steps straight into them and compares the answer with the slot
 * expected.
 */
#include <gtest/gtest.h>

#include "game/map/people/HumanClerk.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

using Equip = ShopChip::Equip;

class StoreInfoKitchenTest : public testing::Test, protected BusyGame {
 protected:
  // Rebuild takes the id of an equipment model, so these numbers have to match the equipment
  // table.
  enum Row : int { SMALL_STOVE = 0, SMALL_BOILER = 1, LARGE_BOILER = 5, LARGE_WORKTOP = 6 };

  Ptr<Equip> Place(int index) { return shop_.equipChips_[index]->store_->equip_; }
  // Slots are filled from 0 on; those beyond the end of the list keep what stood there.
  void Furnish(std::initializer_list<Row> rows) {
    int index = 0;
    for (const Row row : rows) Place(index++)->Rebuild(row);
  }
  static Ref<RamenTicket> MakeTicket(RamenTicket::State state) {
    const Ref<RamenTicket> ticket = MakeRef<RamenTicket>();
    ticket->state_ = state;
    return ticket;
  }

  StoreInfo& shop_ = GetShop();
};

TEST_F(StoreInfoKitchenTest, NoodlesGoWhereThereIsMostRoomAndComeFromWhereTheyWaited) {
  Furnish({SMALL_BOILER, LARGE_BOILER, LARGE_BOILER});
  EXPECT_EQ(shop_.GetAddBoileChip(), Place(1)) << "the first of equal ones";
  EXPECT_EQ(shop_.GetCompleteBoilChip(), nullptr);
  // One basket taken leaves slot 1 with less room than slot 2, which is of the same kind.
  Place(1)->objects_[0].ticket_ = MakeTicket(RamenTicket::STATE_BOIL);
  EXPECT_EQ(shop_.GetAddBoileChip(), Place(2));
  for (const int index : {0, 1, 2}) {
    Equip::Obj& basket = Place(index)->objects_[0];
    basket.ticket_ = MakeTicket(RamenTicket::STATE_BOIL_END);
    // The counts are 3, 9 and 3, so slot 1 wins although slot 0 comes first.
    basket.count_ = index == 1 ? 9 : 3;
  }
  EXPECT_EQ(shop_.GetCompleteBoilChip(), Place(1));
  Place(1)->SetUseClerk(shop_.clerk_[0]);
  // With slot 1 occupied, slots 0 and 2 tie at 3 and the first is taken.
  EXPECT_EQ(shop_.GetCompleteBoilChip(), Place(0)) << "somebody stands there";
}

TEST_F(StoreInfoKitchenTest, AWorktopIsAskedForByWhatLiesOnIt) {
  Furnish({LARGE_WORKTOP, SMALL_STOVE, SMALL_STOVE});
  Equip::Obj& place = Place(0)->objects_[1];
  const struct {
    Equip::Obj::BowlStep step;
    Ref<RamenTicket> ticket;
    bool isEmpty, isWaiting, isReady;
  } cases[] = {
      {Equip::Obj::BOWL_AS_ORDERED, nullptr, true, false, false},
      {Equip::Obj::BOWL_SET_OUT, nullptr, false, false, false},
      {Equip::Obj::BOWL_AS_ORDERED, MakeTicket(RamenTicket::STATE_IN_THE_SOUP), false, true, false},
      {Equip::Obj::BOWL_AS_ORDERED, MakeTicket(RamenTicket::STATE_COMPLETE), false, false, true}};
  for (const auto& [step, ticket, isEmpty, isWaiting, isReady] : cases) {
    place.step_ = step;
    place.ticket_ = ticket;
    EXPECT_EQ(bool(shop_.GetEmptyWorktopChip()), isEmpty);
    EXPECT_EQ(bool(shop_.GetCompletedWaitingChip()), isWaiting);
    EXPECT_EQ(bool(shop_.GetCarryRamenChip()), isReady);
  }
  // The last case left a complete ticket that was never given a guest; one tick clears it away.
  shop_.Process();
  EXPECT_TRUE(shop_.GetEmptyWorktopChip()) << "nobody waits for that bowl";
}

TEST_F(StoreInfoKitchenTest, SoupComesFromTheFullestPot) {
  Furnish({LARGE_WORKTOP, SMALL_STOVE, SMALL_STOVE});
  EXPECT_EQ(shop_.GetSoupStoveChip(), Place(1)) << "an empty one is better than none";
  EXPECT_EQ(shop_.GetSoupChargeChip(), Place(1));
  Place(2)->SoupCharge();
  EXPECT_EQ(shop_.GetSoupStoveChip(), Place(2));
  // Only slot 2 has been filled so far; the shop counts as full when slot 1 is full as well.
  EXPECT_FALSE(shop_.IsSoupFullMax());
  shop_.SoupCharge();
  EXPECT_TRUE(shop_.IsSoupFullMax());
}

}  // namespace
}  // namespace brothwick
