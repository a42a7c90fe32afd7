/*
 * Checks the amount by which an item changes a ramen and the limits for its kind, and what a table
 * row says about stock and clerks. The limits are asked of one item but need the whole table.
 */
#include <gtest/gtest.h>

#include "game/data/ItemData.h"
#include "runtime/compat/JRandom.h"
#include "tests/game/data/TestRow.h"

namespace brothwick::data {
namespace {

TEST(ItemDataTest, ARamenItemStaysWithinTheLimitsOfItsKind) {
  // The effect is drawn at random, so a fixed seed makes every run draw the same.
  JRandom::FixSeed(1);
  Table<ItemData> items;
  // Two save costs, the second one 3 to 8 at a time and 20 in all; the third one adds taste.
  for (const StringView line : {u"0 節約 0 0 0 1 0 0 100 -1 -1 12 0 0 0 0 15 2 1 2 x",
                                u"1 節約 0 0 0 1 0 0 100 -1 -1 12 0 0 0 0 20 2 3 8 x",
                                u"2 味見 0 0 0 1 0 0 100 -1 -1 10 0 0 0 0 30 2 1 2 x"}) {
    items.AddElement(std::make_unique<ItemData>(MakeRow<ItemData>(line)));
  }
  const ItemData& saver = *items[1];
  for (int i = 0; i < 100; i++) {
    const int effect = saver.GetRamenEffect();
    // Saving lowers the cost, so 3 to 8 in the row come out as -3 to -8.
    EXPECT_TRUE(effect >= -8 && effect <= -3) << effect;
  }
  EXPECT_EQ(saver.GetRamenItemTypeLimit(items, 35), (ItemData::Limit{-20, 0}));
  // With 25 instead of 35 the saving stops at 15, short of the 20 above.
  EXPECT_EQ(saver.GetRamenItemTypeLimit(items, 25), (ItemData::Limit{-15, 0}));
  EXPECT_EQ(items[2]->GetRamenItemTypeLimit(items, 5), (ItemData::Limit{0, 30}));
}

TEST(ItemDataTest, TheTableSaysWhetherItIsAlwaysOnSale) {
  const ItemData item = MakeRow<ItemData>(u"0 本 0 0 2 1 0 0 9 0 -1 -1 50 2 2 0 0 2 1 5 0 0 0 0 x");
  EXPECT_EQ(item.GetNum(), 2);
  EXPECT_EQ(item.stockFlag_, Lib::NO);
  EXPECT_FALSE(item.CheckClerkParamUp(0));
  EXPECT_TRUE(item.CheckClerkParamUp(1));
  EXPECT_FALSE(item.CheckClerkParamUp(2));
}

}  // namespace
}  // namespace brothwick::data
