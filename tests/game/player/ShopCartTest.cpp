/*
 * Checks a cart that gathers goods for one kind of trade and settles them in one go. Add takes
 * pieces as long as money, points, room or stock allow, counting what the cart already holds;
 * Remove gives a piece back, and Settle looks at everything again before it moves money, points
 * and goods and empties the cart. The tests that settle or change the purse make a new player for
 * each case, since the effects would otherwise carry over.
 */
#include <functional>
#include <gtest/gtest.h>

#include "game/data/ItemData.h"
#include "game/player/Player.h"
#include "game/player/ShopCart.h"
#include "game/records/AppData.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

using Trade = ShopCart::Trade;
using enum ShopCart::Result;

// A new company has 5000G and 50 soul points.
class ShopCartTest : public testing::Test {
 protected:
  // The body runs after host_ is built, so the player is created with the host in place.
  ShopCartTest() { AppData::GetInstance().player_ = std::make_unique<Player>(); }

  static data::ItemData MakeGoods(int price, int medals, int held) {
    data::ItemData goods;
    goods.shopPrice_ = price;
    goods.shopMedal_ = medals;
    goods.SetNum(held);
    return goods;
  }

  const TestHost host_;
};

TEST_F(ShopCartTest, HoldsWhatCanBeSettled) {
  const struct {
    const char* name;
    Trade trade;
    int price, medals, held;
    // Pieces are added one by one, so the first few can be accepted and a later one refused: of 6
    // wanted, 5 are taken.
    int wanted, taken;
    // The result of the final Add alone; the earlier ones are not kept.
    ShopCart::Result last;
    // Goods sell for a twentieth of their price, so 3 at 1000 bring 150. Those with a medal price
    // bring 10 in money per soul point and leave the points alone. The 99 pieces at 2'000'000'000
    // bring 100'000'000 each.
    int64_t money;
    int points, left;
  } kCases[] = {
      {"all the money", Trade::Buy, 1000, 0, 0, 5, 5, Done, 0, 50, 5},
      {"one too many for it", Trade::Buy, 1000, 0, 0, 6, 5, NoMoney, 0, 50, 5},
      {"no money for a single one", Trade::Buy, 5001, 0, 0, 1, 0, NoMoney, 5000, 50, 0},
      {"up to the 99th piece", Trade::Buy, 10, 0, 97, 3, 2, NoRoom, 4980, 50, 99},
      {"a full stock", Trade::Buy, 10, 0, 99, 1, 0, NoRoom, 5000, 50, 99},
      {"soul points", Trade::Buy, 9999, 10, 0, 6, 5, NoPoints, 5000, 0, 5},
      {"all that he has", Trade::Sell, 1000, 0, 3, 4, 3, TooFew, 5150, 50, 0},
      {"what was paid with soul points", Trade::Sell, 1, 10, 2, 1, 1, Done, 5100, 50, 1},
      {"a sum beyond 32 bits", Trade::Sell, 2'000'000'000, 0, 99, 99, 99, Done, 9'900'005'000, 50,
       0},
  };
  for (const auto& test : kCases) {
    SCOPED_TRACE(test.name);
    AppData::GetInstance().player_ = std::make_unique<Player>();
    // Settling changes the stock of this very object, so it is made before the cart and outlives
    // it.
    data::ItemData goods = MakeGoods(test.price, test.medals, test.held);
    ShopCart cart(test.trade);
    ShopCart::Result last = Done;
    for (int i = 0; i < test.wanted; i++) last = cart.Add(goods);
    EXPECT_EQ(last, test.last);
    EXPECT_EQ(cart.GetCount(goods), test.taken);
    // A refused Add leaves the earlier pieces in the cart, and these can still be settled. An
    // empty cart settles as Done too.
    EXPECT_EQ(cart.Settle(), Done);
    EXPECT_EQ(cart.GetCount(), 0);
    EXPECT_EQ(Player::GetInstance().GetMoney(), test.money);
    EXPECT_EQ(Player::GetInstance().GetResearchPoint(), test.points);
    EXPECT_EQ(goods.GetNum(), test.left);
  }
}

TEST_F(ShopCartTest, KnowsTheMostOfOneKind) {
  const struct {
    const char* name;
    Trade trade;
    // At a price of 3 a piece costs 10, so 99 of them cost 990 and the room decides, not the
    // money.
    int price, medals, held, most;
  } kCases[] = {
      {"all the money", Trade::Buy, 1250, 0, 0, 4},
      {"a cheap one costs more than it says", Trade::Buy, 3, 0, 0, 99},
      {"no money for a single one", Trade::Buy, 5001, 0, 0, 0},
      {"what there is room for", Trade::Buy, 10, 0, 98, 1},
      {"soul points", Trade::Buy, 9999, 10, 0, 5},
      {"all that he has", Trade::Sell, 1000, 0, 3, 3},
  };
  for (const auto& test : kCases) {
    SCOPED_TRACE(test.name);
    data::ItemData goods = MakeGoods(test.price, test.medals, test.held);
    EXPECT_EQ(ShopCart::GetMost(goods, test.trade), test.most);
    ShopCart cart(test.trade);
    // Several pieces in one call are taken together or not at all, so the cart stays empty after
    // one too many. Nothing is settled here, which is why one player serves all the cases.
    EXPECT_NE(cart.Add(goods, test.most + 1), Done);
    EXPECT_EQ(cart.GetCount(), 0);
    EXPECT_EQ(cart.Add(goods, test.most), Done);
  }
}

// Something has happened between the last piece and the payment.
TEST_F(ShopCartTest, SettlesEverythingOrNothing) {
  const struct {
    const char* name;
    Trade trade;
    // Runs when the cart is already full, so that only Settle can notice the difference.
    std::function<void(data::ItemData& goods)> change;
    ShopCart::Result result;
  } kCases[] = {
      {"the money is gone", Trade::Buy,
       [](auto&) { Player::GetInstance().AddMoney(MONEY_TYPE_OTHER, -4000); }, NoMoney},
      {"the points are gone", Trade::Buy,
       [](auto&) { Player::GetInstance().AddResearchPoint(-45); }, NoPoints},
      {"the stock has filled", Trade::Buy, [](auto& goods) { goods.SetNum(98); }, NoRoom},
      {"the goods have run out", Trade::Sell, [](auto& goods) { goods.SetNum(1); }, TooFew},
  };
  for (const auto& [name, trade, change, result] : kCases) {
    SCOPED_TRACE(name);
    AppData::GetInstance().player_ = std::make_unique<Player>();
    const Player& player = Player::GetInstance();
    data::ItemData rare = MakeGoods(0, 10, 5), goods = MakeGoods(1000, 0, 5);
    ShopCart cart(trade);
    cart.Add(rare);
    for (int i = 0; i < 3; i++) cart.Add(goods);
    // Leaves one rare piece for 10 points and two others for 2000 in money, three pieces in all.
    cart.Remove(goods);
    // Each change takes away just enough: 1000 in money is left for 2000, 5 points for 10, 98 in
    // stock leave room for one of two, and a single piece is there where two are to be sold.
    change(goods);
    // Read after the change, so that the comparisons below show what Settle did and nothing else.
    const int64_t money = player.GetMoney();
    const int points = player.GetResearchPoint(), held = goods.GetNum();
    EXPECT_EQ(cart.Settle(), result);
    EXPECT_EQ(player.GetMoney(), money);
    EXPECT_EQ(player.GetResearchPoint(), points);
    EXPECT_EQ(goods.GetNum(), held);
    // The rare piece could have been traded by itself when the others fail, so its untouched stock
    // shows that nothing is settled in part.
    EXPECT_EQ(rare.GetNum(), 5);
    EXPECT_EQ(cart.GetCount(), 3) << "so that he can take something out of it";
  }
}

}  // namespace
}  // namespace brothwick
