/*
 * Checks where money, costs and tickets go when a guest buys. SellRamen chooses from the menu,
 * empties the purse as far as needed, books the sale and gives the guest his ticket. SellSideMenu
 * adds a topping to that ticket, so it has to come second. In a rival's shop the same sale leaves
 * the player's money alone.
 */
#include <gtest/gtest.h>

#include "game/data/Customer.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/ToppingMaterial.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

class StoreInfoSalesTest : public testing::Test, protected BusyGame {
 protected:
  // Puts a second ramen on the menu, so that SellRamen has something to choose from.
  StoreInfoSalesTest() {
    const Ref<RamenRecipe> better = MakeRamen(200);
    better->AddTopping({.id_ = 0});
    shop_.AddMenu(better);
  }

  HumanCustomer& Invite(int money) {
    HumanCustomer& guest =
        game.people_.AddCustomer(*game.customerList_[0], *shop_.map_, Point{0, 0});
    guest.haveMoney_ = money;
    return guest;
  }

  StoreInfo& shop_ = GetShop();
  // Has to stay below shop_: members are initialized in the order of their declaration, and this
  // one reads the menu through it.
  const int price_ = shop_.menu_[0]->GetSalePrice();
};

TEST_F(StoreInfoSalesTest, GuestsTakeWhatTheyCanPayOrLeaveWhatTheyHave) {
  // Who has 30 more than the price keeps 30. Who has only 5 is served too: his purse goes down to
  // 0, and the player still gets the full price.
  const struct { int purse, left; } cases[] = {{price_ + 30, 30}, {price_, 0}, {5, 0}};
  for (const auto& [purse, left] : cases) {
    HumanCustomer& guest = Invite(purse);
    const int64_t money = game.player_->GetMoney();
    // A copy, because the sale changes the books themselves.
    const StoreInfo::Books books = shop_.monthly_;
    const int index = shop_.SellRamen(guest);
    EXPECT_TRUE(index == 0 || purse < price_);
    const int price = shop_.menu_[index]->GetSalePrice();
    EXPECT_EQ(guest.haveMoney_, left);
    EXPECT_EQ(game.player_->GetMoney(), money + price);
    EXPECT_EQ(shop_.monthly_.income, books.income + price);
    EXPECT_EQ(shop_.monthly_.costRamen, books.costRamen + shop_.menu_[index]->GetCostPrice());
    EXPECT_EQ(guest.ticket_->human_, Ptr<HumanCustomer>(&guest));
    EXPECT_EQ(guest.ticket_->color_, index);
  }
  EXPECT_EQ(shop_.monthly_.guestNum, 3);
  EXPECT_EQ(game.player_->count_[COUNT_GUEST_NUM], 3);
}

TEST_F(StoreInfoSalesTest, ASideDishComesOnTheTicket) {
  HumanCustomer& guest = Invite(price_ + 1000);
  shop_.SellRamen(guest);
  data::ToppingMaterial& topping = *game.toppingList_[0];
  // Read after the ramen is sold, since the ticket comes with it and the purse has already paid
  // once.
  const int purse = guest.haveMoney_, depth = guest.ticket_->param_[PARAM_DEPTH];
  const int64_t money = game.player_->GetMoney();
  const int cost = topping.GetSalePrice(), more = topping.GetParam(PARAM_DEPTH);
  const int64_t food = shop_.monthly_.costRamen;
  shop_.SellSideMenu(*guest.ticket_, topping);
  EXPECT_EQ(guest.ticket_->addToppinng_, Vector<int>{0});
  EXPECT_EQ(guest.ticket_->param_[PARAM_DEPTH], depth + more);
  EXPECT_EQ(shop_.monthly_.costRamen, food + topping.GetCostPrice());
  EXPECT_EQ(guest.haveMoney_, purse - cost);
  EXPECT_EQ(game.player_->GetMoney(), money + cost);
}

TEST_F(StoreInfoSalesTest, ARivalKeepsHisTakings) {
  shop_.enemyInfo_ = std::make_unique<EnemyStore>(*game.enemyStoreList_[0], 1);
  const int64_t money = game.player_->GetMoney();
  HumanCustomer& guest = Invite(100);
  EXPECT_EQ(shop_.SellRamen(guest), 0);
  EXPECT_TRUE(guest.ticket_->IsEnemyTicket());
  EXPECT_EQ(guest.haveMoney_, 0);
  // The rival books 500 less a quarter, which is 375 before the clerks are paid, though the guest
  // had only 100.
  EXPECT_EQ(shop_.monthly_.GetProfit(), 500 - 500 / 4 - shop_.monthly_.costClerk);
  EXPECT_EQ(game.player_->GetMoney(), money);
}

}  // namespace
}  // namespace brothwick
