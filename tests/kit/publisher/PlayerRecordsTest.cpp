#include <gtest/gtest.h>

#include "kit/publisher/PlayerRecords.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

TEST(PlayerRecordsTest, KnowTheTimeOfTheServer) {
  TestHost host;
  host.GetThreads().Sleep(3000);
  ServerTime time;
  time.UpdateFromServerData({.currTime = 1000});
  host.GetThreads().Sleep(5000);
  EXPECT_EQ(time.GetTime(1015), 10);
  EXPECT_EQ(time.GetTime(1000), -5);
}

TEST(PlayerRecordsTest, KeepWhatTheyAreTold) {
  PlayerModelData models;
  EXPECT_FALSE(models.IsModelOpen(1));
  models.SetModelNode(1, true);
  EXPECT_TRUE(models.IsModelOpen(1));
  PlayerEventData events;
  for (int i = 0; i < 2; ++i) events.Update(PlayerEventData::EventWorldLog, "a new soup");
  EXPECT_EQ(events.Get(PlayerEventData::EventWorldLog).size(), 2u);
  PlayerPurchases purchases;
  purchases.UpdatePlayerShopState("bowl", 2, 2);
  purchases.UpdatePlayerShopState("spoon", 0, 0);
  EXPECT_EQ(purchases.GetCount("bowl"), 2);
  EXPECT_TRUE(purchases.IsHasFirstCharge());
  EXPECT_TRUE(PlayerWealthData{.money = 5}.GetSilverResult(5));
  EXPECT_FALSE(PlayerWealthData{.money = 5}.GetCoinResult(5));
  EXPECT_EQ((WarshipAttributeBase{100, 10, 5}.GetShipPower()), 160);
}

}  // namespace
}  // namespace brothwick
