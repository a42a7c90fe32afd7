/*
 * Checks the stock keeping that goods inherit from BaseDataExt: how many are held, whether they
 * were found, what the shop asks and pays, and what is saved. Goods is the smallest concrete row,
 * with a limit of 5 and with a first number, price and medals that each test sets. NewGame reads
 * the first number, so a test has to set it before that call.
 */
#include <gtest/gtest.h>

#include "framework/io/SaveVersion.h"
#include "game/data/BaseDataExt.h"
#include "game/data/StringArrayStream.h"
#include "runtime/config/Config.h"

namespace brothwick::data {
namespace {

struct Goods : BaseDataExt {
  void DataLoad(StringArrayStream& columns) override { id_ = columns.GetInt(); }
  String GetName() const override { return u"ねぎ"; }
  int GetMaxNum() const override { return 5; }
  int GetFirstGetNum() const override { return first; }
  int ShopPrice() const override { return price; }
  int ShopMedal() const override { return medals; }
  void DrawIcon(Graphics&, float, float) const override {}

  int first = 0, price = 0, medals = 0;
};

TEST(BaseDataExtTest, WhoeverHoldsOneHasFoundItForGood) {
  Goods goods;
  goods.NewGame();
  // Taking away from nothing leaves the goods unfound.
  goods.Add(-5);
  EXPECT_FALSE(goods.IsFound());
  goods.Buy(10);
  EXPECT_EQ(goods.GetNum(), 5);
  // The held number stops at the limit of 5, but the purchase counter takes the full 10.
  EXPECT_EQ(goods.buyCount_, 10);
  EXPECT_FALSE(goods.AddCheck(1));
  goods.SetNum(-1);
  // A negative number becomes 0, and the goods stay found although none is left; NewGame is what
  // forgets them.
  EXPECT_EQ(goods.GetNum(), 0);
  EXPECT_TRUE(goods.IsFound());
  goods.NewGame();
  EXPECT_FALSE(goods.IsFound());
}

TEST(BaseDataExtTest, DevelopersCookForNothing) {
  Goods goods;
  goods.SetNum(5);
  goods.Cook();
  EXPECT_EQ(goods.GetNum(), 4);
  Config::NON_CONSUME_MATERIAL = true;
  goods.Cook();
  EXPECT_EQ(goods.GetNum(), 4);
  // The flag is static and would otherwise stay on for tests that run later in the same process.
  // The EXPECT above does not leave the function, so this line is reached even after a failure.
  Config::NON_CONSUME_MATERIAL = false;
}

TEST(BaseDataExtTest, WhatIsHeldFromTheStartIsAlwaysOnSale) {
  Goods goods;
  goods.first = 2;
  goods.NewGame();
  EXPECT_TRUE(goods.IsFound());
  EXPECT_EQ(goods.GetNum(), 2);
  EXPECT_EQ(goods.stockFlag_, Lib::YES);
  EXPECT_EQ(goods.stockNum_, 3);
  EXPECT_FALSE(goods.IsNew());
  EXPECT_EQ(goods.stockNew_, Lib::NO);
}

TEST(BaseDataExtTest, HasPricesInMoneyOrMedals) {
  // The shop asks at least 10 and pays at least 5. Above that it pays a twentieth, rounded down:
  // 250 / 20 gives 12. With medals set the money price plays no part, and 3 medals sell for 30.
  struct {
    int price, medals, buy, sale;
  } cases[] = {{8, 0, 10, 5}, {99, 0, 99, 5}, {250, 0, 250, 12}, {250, 3, 3, 30}};
  for (const auto& c : cases) {
    Goods goods;
    goods.price = c.price;
    goods.medals = c.medals;
    EXPECT_EQ(goods.GetShopBuyPrice(), c.buy) << c.price;
    EXPECT_EQ(goods.GetShopSalePrice(), c.sale) << c.price;
  }
}

TEST(BaseDataExtTest, ASavedRowComesBackAsItWas) {
  Goods goods;
  goods.first = 2;
  goods.NewGame();
  goods.Buy(1);
  goods.new_ = Lib::NO;
  const ByteArray saved = SaveBytes(goods);
  // Spelling out the bytes catches a change in the order or width of the fields, which a round
  // trip alone would miss. Numbers have their high byte first, and the 2 held from the start and 1
  // bought are saved as 3.
  EXPECT_EQ(saved, (ByteArray{0, 1, 0, 0, 0, 3, 1, 0, 0, 0, 0, 3, 0, 0, 0, 0, 0, 0, 0, 1}));
  Goods loaded;
  LoadBytes(saved, kSaveVersion, loaded);
  EXPECT_EQ(SaveBytes(loaded), saved);
}

}  // namespace
}  // namespace brothwick::data
