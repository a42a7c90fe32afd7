/*
 * Pins how ClockTime follows the device clock at first and, once SetTime was called, counts on
 * from that value while JThread::Sleep passes time.
 */
#include <gtest/gtest.h>

#include "host/Clock.h"
#include "runtime/compat/JThread.h"
#include "runtime/util/ClockTime.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

TEST(ClockTime, FollowsTheDeviceUntilTheServerHasSpoken) {
  TestHost host;
  JThread::Sleep(70);
  EXPECT_EQ(ClockTime::GetTime(), host.GetClock().Now());

  ClockTime::SetTime(1'000'000);
  EXPECT_EQ(ClockTime::GetTime(), 1'000'000);
  JThread::Sleep(70);
  EXPECT_EQ(ClockTime::GetTime(), 1'000'070);
}

}  // namespace
}  // namespace brothwick
