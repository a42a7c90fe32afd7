/*
 * Moves a log view by pages and lines while entries arrive from Log. GetLastEntry gives the index
 * of the lowest entry shown, or -1 when the view follows the newest.
 */
#include <gtest/gtest.h>

#include "kit/publisher/LogConsole.h"
#include "runtime/config/Config.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

TEST(LogConsoleTest, PagesThroughWhatWasLogged) {
  TestHost host;
  Config::PRINT = false;
  LogConsole console;
  console.PageUp();
  EXPECT_EQ(console.GetLastEntry(), 0);
  console.PageDown();
  EXPECT_EQ(console.GetLastEntry(), -1);
  host.GetThreads().Sleep(3000);
  for (int i = 0; i < 100; ++i) Log::Info(u"slurp\n");
  EXPECT_EQ(console.GetLogs().at(0).time, 3000);
  EXPECT_EQ(LogConsole::CountLine(console.GetLogs().at(0).text), 2);
  console.PageUp();
  // A page is 25 entries: from 99 up to 74 and back. One line past the last entry returns to
  // following.
  EXPECT_EQ(console.GetLastEntry(), 74);
  console.PageDown();
  EXPECT_EQ(console.GetLastEntry(), 99);
  console.LineDown();
  EXPECT_EQ(console.GetLastEntry(), -1);
}

}  // namespace
}  // namespace brothwick
