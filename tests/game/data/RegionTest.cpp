/*
 * Checks a region's vibrancy and appetite, which rise and fall within fixed limits, and how its
 * residents and rivals come back from a save made with fewer of them.
 */
#include <gtest/gtest.h>

#include "game/data/Region.h"
#include "tests/game/data/TestRow.h"

namespace brothwick::data {
namespace {

TEST(RegionTest, ItsSpiritsStayBetweenEmptyAndFull) {
  Region region = MakeRow<Region>(u"0 駅前 1 0 0 0 0 150 0 200 0 0 1 25 200 0 -1 0 5");
  region.AddVibrancy(-1000);
  EXPECT_EQ(region.vibrancy_, 0);
  region.AddVibrancy(1000);
  EXPECT_EQ(region.vibrancy_, 150);
  // Appetite starts at its full 200. At 102 there is no warning; at 100, half of it, there is.
  region.AddAppetite(-98);
  EXPECT_FALSE(region.IsWarning());
  region.AddAppetite(-2);
  EXPECT_TRUE(region.IsWarning());
}

TEST(RegionTest, SomeAlwaysComeToAShopThatStays) {
  constexpr int kManyHours = 1000;
  for (const int spirits : {0, 150}) {
    Region region = MakeRow<Region>(u"0 駅前 1 0 0 0 0 150 0 150 0 0 1 25 200 0 -1 0 5");
    // Both values start at 150, so this leaves them either empty or full.
    region.AddVibrancy(spirits - 150);
    region.AddAppetite(spirits - 150);
    // Tiring pulls towards a resting level from both sides: an empty region recovers and a full
    // one declines, to 50 and 20 percent.
    for (int hour = 0; hour < kManyHours; hour++) region.GrowTired();
    EXPECT_NEAR(region.GetVibrancyRatio(), 50, 1) << "from " << spirits;
    EXPECT_NEAR(region.GetAppetiteRatio(), 20, 1) << "from " << spirits;
  }
}

TEST(RegionTest, ASaveFromAShorterTableLeavesNewResidentsAsTheyStart) {
  Region before =
      MakeRow<Region>(u"0 駅前 1 0 0 0 0 150 0 200 0 2 2 0 0 2 1 1 1 25 200 0 -1 1 3 3 2 0 5");
  before.customerFind_[1] = Lib::YES;
  before.enemyStoreApperCount_[0] = 7;
  before.customerStack_.AddElement({.minutes = 5, .isPassingBy = true});
  Region now = MakeRow<Region>(
      u"0 駅前 1 0 0 0 0 150 0 200 0 4 2 0 0 2 1 1 2 1 2 2 0 3 1 25 200 0 -1 2 3 3 2 0 3 9 9 1 5");
  LoadRow(now, SaveRow(before));
  // The first two come from the save, the last two from the new row.
  EXPECT_EQ(now.customerFind_, (Vector<Lib::Flag>{Lib::YES, Lib::YES, Lib::NO, Lib::YES}));
  EXPECT_EQ(now.enemyStoreApperCount_, (Vector<int>{7, 0}));
  EXPECT_EQ(now.customerStack_, before.customerStack_);
}

}  // namespace
}  // namespace brothwick::data
