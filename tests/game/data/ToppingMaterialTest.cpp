/*
 * Checks the levels, the prices and the combinations of toppings. MakeTopping loads one line for
 * all of them and then sets what a test varies. The upgrades live in AppData and are shared, so
 * tests that depend on them set them first.
 */
#include <gtest/gtest.h>

#include "game/data/ToppingCombo.h"
#include "game/data/ToppingMaterial.h"
#include "tests/game/data/TestTables.h"

namespace brothwick::data {
namespace {

// Of the highest level 10, with taste 5 to 25 and no charm.
ToppingMaterial MakeTopping(int id, int attribute, int salePrice = 0, int costPrice = 0) {
  auto topping = MakeRow<ToppingMaterial>(
      u"0 ねぎ 0 1 0 0 2 10 0 0 50 30 60 10 10 5 25 0 0 10 10 4 2 0 0 2 5 15 2 1 3 2 0 2 1 2 1 2 "
      u"薬味");
  // These are set after loading and replace what the line says, so the prices are 0 unless a test
  // gives them.
  topping.id_ = id;
  topping.attribute_ = attribute;
  topping.salePriceDef_ = salePrice;
  topping.costPriceDef_ = costPrice;
  return topping;
}

TEST(ToppingMaterialTest, HasALevelCurveOfItsOwn) {
  SetUpgrades(3, 20, 0, 0);
  ToppingMaterial leek = MakeTopping(0, 1);
  EXPECT_EQ(leek.AddExp(125), 0);
  // The report has to bring the missing point, since level 2 begins at 126.
  leek.AddMonthlyReport({});
  EXPECT_EQ(leek.lv_, 2);
  EXPECT_EQ(leek.monthlyBuyCount_, 1);
  // Level 2 has 5 + 2 = 7, and the quality upgrade adds 3. The charm of 0 gets nothing.
  EXPECT_EQ(leek.GetFlavor(), 10);
  EXPECT_EQ(leek.GetCharm(), 0);
  EXPECT_EQ(leek.GetDifficult(), 10);
  struct {
    int lv, exp;
  } curve[] = {{2, 126}, {3, 189}, {10, 650}, {20, 1350}, {30, 2100}};
  for (const auto& c : curve) EXPECT_EQ(leek.GetLvExp(c.lv), c.exp) << c.lv;
}

TEST(ToppingMaterialTest, RoundsPricesAfterAllSkills) {
  SetUpgrades(0, 0, 0, 0);
  struct {
    int sale, cost;
    ToppingPriceSkills skills;
    int salePrice, costPrice;
  } cases[] = {
      {57, 24, {}, 50, 20},
      {9, 7, {}, 9, 10},
      {10, 15, {}, 10, 10},
      {-4, 200, {}, 0, 200},
      {100, 200, {.priceDown = 10, .price = 20, .costDown = 10, .saving = 10}, 100, 160},
      {100, 200, {.businessPrice = 50, .businessCost = 5}, 150, 190},
  };
  for (const auto& c : cases) {
    const ToppingMaterial topping = MakeTopping(0, 1, c.sale, c.cost);
    // Prices drop to full tens only at the end: 100 less a tenth and plus a fifth is 108, which
    // gives 100. A sale price under ten stays, and a negative one becomes 0.
    EXPECT_EQ(topping.GetSalePrice(c.skills), c.salePrice) << c.sale;
    // A cost is at least 10, so 7 becomes 10, while 24 becomes 20.
    EXPECT_EQ(topping.GetCostPrice(c.skills), c.costPrice) << c.cost;
  }
}

TEST(ToppingComboTest, CountsEveryPairFromBothSides) {
  const auto combo = MakeRow<ToppingCombo>(u"0 緑の仲間 1 2 2 1 -1 2 -1 3 4 0 4 0 2");
  const ToppingMaterial leek = MakeTopping(0, 1), egg = MakeTopping(3, 9);
  // The bowls point to the toppings above, so the same leek can lie in one twice.
  struct {
    const char* name;
    ToppingCombo::Bowl bowl;
    int aroma;
  } cases[] = {
      {"a pair", {&leek, &egg}, 8},
      {"two against one", {&leek, &leek, &egg}, 16},
      {"alone", {&leek, &leek}, 0},
  };
  for (const auto& c : cases) {
    const auto effect = combo.Check(c.bowl);
    EXPECT_EQ(effect ? effect->param[PARAM_FLAVOR] : 0, c.aroma) << c.name;
  }
  Vector<ToppingCombo::Found> found;
  combo.GetCheckList(cases[1].bowl, found);
  ASSERT_EQ(found.Size(), 1);
  // Two leeks with one egg make two pairs, each counted from both sides. With 4 for each count the
  // aroma is 16, and a single pair has 2 × 4 = 8.
  EXPECT_EQ(found[0].count, 4);
}

}  // namespace
}  // namespace brothwick::data
