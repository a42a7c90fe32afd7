/*
 * Checks an upgrade whose price, gain and lock change from tier to tier as exeNum_ grows. The test
 * sets exeNum_ directly to jump to the edges: the end of the first tier, the locked start of the
 * second and the limit.
 */
#include <gtest/gtest.h>

#include "game/data/Custom.h"
#include "tests/game/data/TestRow.h"

namespace brothwick::data {
namespace {

TEST(CustomTest, EveryTierIsUnlockedAndPaidByItself) {
  Custom upgrade =
      MakeRow<Custom>(u"0 材料みがき 2 0 0 100,20 1 2 0 5 300,40 0 800,80 0 900,90 0 1000,100");
  EXPECT_TRUE(upgrade.IsOpen());
  EXPECT_EQ(upgrade.GetCost(), 100);
  upgrade.exeNum_ = 9;
  // Each step adds 20 to the first price: 100 + 9 * 20 = 280. The gain is 2 for each step.
  EXPECT_EQ(upgrade.GetCost(), 280);
  EXPECT_EQ(upgrade.GetUpPoint(), 18);
  upgrade.exeNum_ = 10;
  EXPECT_FALSE(upgrade.IsOpen());
  upgrade.UnLock();
  EXPECT_TRUE(upgrade.IsOpen());

  Custom loaded;
  LoadRow(loaded, SaveRow(upgrade));
  EXPECT_EQ(SaveRow(loaded), SaveRow(upgrade));

  upgrade.exeNum_ = Custom::LIMIT_NUM;
  EXPECT_TRUE(upgrade.IsLvMax() && upgrade.IsOpen());
  EXPECT_EQ(upgrade.GetCost(), 0);
  EXPECT_FALSE(upgrade.GetLockTerm());
}

}  // namespace
}  // namespace brothwick::data
