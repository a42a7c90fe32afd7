/*
 * Exercises small records of the player's state, the rule for restarting after an absence, and
 * touch input taken from the mouse. Time comes from the test host, so waiting costs nothing and
 * differences are exact.
 */
#include <gtest/gtest.h>

#include "kit/publisher/FirstTouch.h"
#include "kit/publisher/PlayerRecords.h"
#include "kit/publisher/Restarts.h"
#include "tests/game/screens/WindowTest.h"

namespace brothwick {
namespace {

TEST(PlayerRecordsTest, KnowTheTimeOfTheServer) {
  TestHost host;
  host.GetThreads().Sleep(3000);
  ServerTime time;
  time.UpdateFromServerData({.currTime = 1000});
  host.GetThreads().Sleep(5000);
  // The server said 1000 when the host's clock read 3 seconds. Five seconds later it is 1005
  // there, so 1015 lies 10 ahead and 1000 lies 5 behind.
  EXPECT_EQ(time.GetTime(1015), 10);
  EXPECT_EQ(time.GetTime(1000), -5);
}

TEST(PlayerRecordsTest, KeepWhatTheyAreTold) {
  PlayerModelData models;
  EXPECT_FALSE(models.IsModelOpen(1));
  models.SetModelNode(1, true);
  EXPECT_TRUE(models.IsModelOpen(1));
  PlayerEventData events;
  // Equal entries are kept as separate ones.
  for (int i = 0; i < 2; ++i) events.Update(PlayerEventData::EventWorldLog, "a new soup");
  EXPECT_EQ(events.Get(PlayerEventData::EventWorldLog).size(), 2u);
  PlayerPurchases purchases;
  purchases.UpdatePlayerShopState("bowl", 2, 2);
  purchases.UpdatePlayerShopState("spoon", 0, 0);
  EXPECT_EQ(purchases.GetCount("bowl"), 2);
  EXPECT_TRUE(purchases.IsHasFirstCharge());
  // Having exactly the price is enough.
  EXPECT_TRUE(PlayerWealthData{.money = 5}.GetSilverResult(5));
  EXPECT_FALSE(PlayerWealthData{.money = 5}.GetCoinResult(5));
  EXPECT_EQ((WarshipAttributeBase{100, 10, 5}.GetShipPower()), 160);
}

TEST(RestartsTest, ALongAbsenceAsksForOne) {
  TestHost host;
  Globals globals;
  Event<bool> paused;
  Restarts restarts(globals, paused);
  // The limit is strict: 600 seconds away ask for nothing, 601 do.
  for (const int64_t seconds : {600, 601}) {
    paused.Notify(true);
    host.GetThreads().Sleep(seconds * 1000);
    paused.Notify(false);
    EXPECT_EQ(restarts.isNextFlagRestart, seconds > 600);
  }
}

using FirstTouchTest = WindowTest;

TEST_F(FirstTouchTest, IsTheMouseWhereThereAreNoFingers) {
  FirstTouch touch;
  host_.GetScript().Add("drag 10 20 30 20 3");
  std::string seen;
  // There are more frames than the drag needs. A begin or end lasting longer than one frame would
  // show up twice in the text.
  for (int frame = 0; frame < 8; ++frame) {
    RunFrames(1);
    touch.Update();
    if (touch.GetButtonState(FirstTouch::Moment::Begin)) seen += "begins ";
    if (touch.GetButtonState(FirstTouch::Moment::End)) seen += "ends";
  }
  EXPECT_EQ(seen, "begins ends");
  // The place of the last touch is kept after the button is released.
  EXPECT_EQ(touch.GetButtonPosition().X, 30);
}

}  // namespace
}  // namespace brothwick
