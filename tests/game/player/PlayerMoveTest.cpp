/*
 * Enlarges the main shop or moves the company to another region, and checks what becomes of the
 * guests, the soup and the mood of the town. FillShop() runs the game until there is an eater,
 * somebody waiting and a queue; the helpers then list guests by id, so that the lists can be
 * compared before and after. Vibrancy and appetite are lowered first where a test wants to see
 * them restored.
 */
#include <gtest/gtest.h>
#include <set>

#include "game/data/Customer.h"
#include "game/data/Region.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

class PlayerMoveTest : public testing::Test, protected BusyGame {
 protected:
  // Somebody eats, somebody waits for his bowl, and others queue.
  void FillShop() {
    const data::Customer& model = *game.player_->GetRegion().GetEnableCustomer()[0];
    ShopMap& street = *game.player_->mainShopMap_;
    for (int i = 0; i < 12; i++) {
      game.people_.AddCustomer(model, street, street.GetAppearPos()).GoStore(GetShop(), 10 * i);
    }
    // ASSERT_TRUE needs a function without a return value, so FillShop() has to stay void.
    ASSERT_TRUE(RunUntil([&] {
      return FindEater(GetShop()) && GetShop().line_.GetLast() >= 3 && !GetWaiting().IsEmpty();
    }));
  }
  // Whoever holds a ticket and isn't eating yet has paid and is owed a bowl.
  static Vector<int> GetWaiting() {
    Vector<int> guests;
    for (const Ref<HumanCustomer>& guest : GetGuests()) {
      if (guest->ticket_ && !IsEating(guest)) guests.AddElement(guest->id_);
    }
    return guests;
  }
  // Places count from 1, and the ids come out in the order of the queue.
  static Vector<int> GetLine() {
    Vector<int> line;
    for (int place = 1; place <= GetShop().line_.GetLast(); place++) {
      for (const Ref<HumanCustomer>& guest : GetGuests()) {
        if (guest->storeQueueIndex_ == place) line.AddElement(guest->id_);
      }
    }
    return line;
  }
};

TEST_F(PlayerMoveTest, ALargerShopKeepsItsGuestsAndInvitesTheTown) {
  FillShop();
  data::Region& home = game.player_->GetRegion();
  // Halved, so that the 100 percent below must come from the expansion.
  home.AddVibrancy(-home.vibrancy_ / 2);
  home.AddAppetite(-home.appetite_ / 2);
  const Ref<HumanCustomer> eater = FindEater(GetShop());
  // The state to compare with has to be read before the expansion: how much is eaten, who waits,
  // who queues and how many guests were counted.
  const int eaten = eater->GetFirstScript<HumanCustomer::EatOrder>().eaten;
  const Vector<int> waiting = GetWaiting(), line = GetLine();
  const int sold = GetShop().monthly_.guestNum;

  ASSERT_TRUE(game.player_->ExpansionMainShop());
  const StoreInfo& shop = GetShop();
  EXPECT_TRUE(IsEating(eater));
  EXPECT_EQ(eater->GetFirstScript<HumanCustomer::EatOrder>().eaten, eaten);
  // The chair may have moved with the new layout, and the eater must have moved with it.
  EXPECT_EQ(eater->GetPosition(), shop.GetMyChair(eater->id_)->place_);
  EXPECT_EQ(GetWaiting(), waiting);
  const Vector<int> now = GetLine();
  ASSERT_GE(now.Size(), line.Size()) << "who was on his way has come meanwhile";
  // Checks that nobody was lost from the queue, not that the places are the same.
  for (int i = 0; i < line.Size(); i++) EXPECT_TRUE(now.Contains(line[i]));
  EXPECT_GE(GetGuests().Size(), shop.GetChair().Size());
  EXPECT_TRUE(shop.IsSoupFullMax());
  EXPECT_TRUE(shop.IsFever());
  EXPECT_EQ(home.GetVibrancyRatio(), 100);
  EXPECT_EQ(home.GetAppetiteRatio(), 100);

  // Whoever had paid gets his bowl, without paying again.
  EXPECT_EQ(shop.monthly_.guestNum, sold);
  // Bowls come at different times, and one guest may have finished before another begins, so those
  // seen eating are collected over the run.
  std::set<int> served;
  EXPECT_TRUE(RunUntil([&] {
    for (const Ref<HumanCustomer>& guest : GetGuests()) {
      if (IsEating(guest)) served.insert(guest->id_);
    }
    return std::ranges::all_of(waiting, [&](int id) { return served.contains(id); });
  }));
}

// Who hasn't seen it yet comes to look.
TEST_F(PlayerMoveTest, ANewTownIsCuriousOnce) {
  Player& player = *game.player_;
  data::Region &old = *game.regionList_[0], &other = *game.regionList_[1];
  // Pays for both moves. The 2 is 64 bits wide, so the product is too.
  player.AddMoney(MONEY_TYPE_OTHER, int64_t{2} * other.cost_);
  // Both towns start at half. The new one is filled up by the move, but the old one knows the shop
  // already and must stay below 100 on the return.
  for (data::Region* const region : {&old, &other}) region->AddVibrancy(-region->vibrancy_ / 2);
  ASSERT_TRUE(player.BuyRegion(other));
  EXPECT_TRUE(GetShop().IsFever());
  EXPECT_EQ(other.GetVibrancyRatio(), 100);
  ASSERT_TRUE(player.BuyRegion(old));
  EXPECT_LT(old.GetVibrancyRatio(), 100);
}

// In an empty shop, which has no soup either.
TEST_F(PlayerMoveTest, NeighboursComeByDayAlone) {
  const struct {
    int hour;
    bool isByDay;
  } kCases[] = {{12, true}, {2, false}};
  for (const auto& [hour, isByDay] : kCases) {
    game.date_.second = hour * TIME_HOUR;
    // Clears the street, so that the count below covers only guests brought by the move: one for
    // each chair at noon, none at two in the night. The soup has to be full in both cases.
    game.people_.RemoveCustomers(*game.player_->mainShopMap_);
    ASSERT_TRUE(game.player_->ChangeRegion(0));
    EXPECT_EQ(GetGuests().Size(), isByDay ? GetShop().GetChair().Size() : 0) << hour;
    EXPECT_TRUE(GetShop().IsSoupFullMax());
  }
}

}  // namespace
}  // namespace brothwick
