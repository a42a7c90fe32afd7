/*
 * Checks how a player's medals, stamina and login rewards change with use and with time. Time
 * passes by JThread::Sleep or by a clock set by hand, and the player learns of it when
 * RealTimeProcess or TakeLoginBonus is called. The fixture is built anew for each test, so no
 * purse or streak carries over.
 */
#include <gtest/gtest.h>

#include "game/company/PlayerBase.h"
#include "runtime/compat/JCalendar.h"
#include "runtime/compat/JThread.h"
#include "runtime/util/ClockTime.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

class PlayerBaseTest : public testing::Test {
 protected:
  TestHost host_;
  PlayerBase player_;
};

TEST_F(PlayerBaseTest, WhatIsTooMuchForThePurseGoesToTheBank) {
  player_.AddMedal(MEDAL_ADD_SHOP, 975);
  player_.AddMedal(MEDAL_ADD_GAME, 50);
  // A new purse holds 5, so the sum is 5 + 975 + 50 = 1030: 999 fit and 31 go to the bank.
  EXPECT_EQ(player_.GetMedalNum(), 999);
  EXPECT_EQ(player_.medalBank_, 31);
  // A loss stops at 0 and takes nothing out of the bank.
  player_.AddMedal(MEDAL_ADD_GAME, -2000);
  EXPECT_EQ(player_.GetMedalNum(), 0);
  EXPECT_EQ(player_.medalBank_, 31);
}

TEST_F(PlayerBaseTest, TheLatestFiftyChangesAreKept) {
  player_.AddMedal(MEDAL_ADD_DEBUG, 100);
  for (int i = 0; i < 51; i++) player_.AddMedal(MEDAL_ADD_GAME, 1);
  EXPECT_EQ(player_.GetMedalHistory().Size(), 50);
  // Of 52 changes the first two are gone, so the oldest one kept begins at 5 + 100 + 1.
  EXPECT_EQ(player_.GetMedalHistory()[0].before, 106);
  EXPECT_EQ(player_.GetMedalHistory().LastElement().after, 156);
}

TEST_F(PlayerBaseTest, StaminaComesBackWithTheTime) {
  player_.RealTimeProcess();
  player_.UseStamina(2);
  // One point comes back in 300 seconds, until the 10 from before UseStamina are reached again.
  for (const int expected : {8, 9, 10, 10}) {
    EXPECT_EQ(player_.GetStamina(), expected);
    JThread::Sleep(300'000);
    player_.RealTimeProcess();
  }
  EXPECT_EQ(player_.GetStaminaTime(), 0);
  player_.AddStaminaExp(300);
  EXPECT_EQ(player_.GetStaminaNextExpRatio(), 50);
  player_.AddStaminaExp(1'000'000);
  EXPECT_EQ(player_.GetStaminaRank(), 2) << "one at a time";
  player_.AddStaminaExAdd(10);
  EXPECT_EQ(player_.GetStaminaRatio(), 50);
}

TEST_F(PlayerBaseTest, TimeStandsStillInAPause) {
  EXPECT_EQ(player_.RealTimeProcess(), 0);
  JThread::Sleep(1999);
  EXPECT_EQ(player_.RealTimeProcess(), 1);
  player_.Pause();
  JThread::Sleep(60'000);
  EXPECT_EQ(player_.RealTimeProcess(), 0);
}

struct Visit {
  const char* name;
  int day, hour;
  int medals;
  int daysInARow;
};

TEST_F(PlayerBaseTest, ComingBackEveryDayIsRewarded) {
  int forgivenDays = 2;
  // The rows build on each other and can't be reordered. A day begins after three in the morning,
  // as the second and third rows show. A streak that goes on pays 4 and one that begins anew 3,
  // but the very first visit pays nothing. The gap from the 12th to the 19th is as long as the
  // forgiven one from the 2nd to the 9th, yet it ends the streak.
  for (const Visit& visit : {
           Visit{"the first day", 1, 10, 0, 1},
           Visit{"before the morning", 2, 3, 0, 1},
           Visit{"the next day", 2, 4, 4, 2},
           Visit{"twice a day", 2, 23, 0, 2},
           Visit{"missed days are forgiven together", 9, 12, 4, 3},
           Visit{"with another, everything begins anew", 11, 12, 3, 1},
           Visit{"and goes on", 12, 12, 4, 2},
           Visit{"once a week", 19, 12, 3, 1},
           Visit{"and again", 26, 12, 3, 1},
           Visit{"the clock was far ahead", 14, 12, 3, 1},
           Visit{"and is right now", 15, 12, 4, 2},
       }) {
    JCalendar time;
    time.Set(2026, JCalendar::MAY, visit.day, visit.hour, 0, 0);
    ClockTime::SetTime(time.GetTimeInMillis());
    const int before = player_.GetMedalNum();
    EXPECT_EQ(player_.TakeLoginBonus(forgivenDays), visit.medals) << visit.name;
    EXPECT_EQ(player_.GetMedalNum(), before + visit.medals) << visit.name;
    EXPECT_EQ(player_.GetLoginDays(), visit.daysInARow) << visit.name;
  }
}

}  // namespace
}  // namespace brothwick
