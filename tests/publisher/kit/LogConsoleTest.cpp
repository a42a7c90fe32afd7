/*
 * Checks paging through the console's log, from an empty one to a hundred entries.
 */
#include <gtest/gtest.h>

#include "publisher/kit/LogConsole.h"
#include "runtime/config/Config.h"

namespace brothwick {
namespace {

TEST(LogConsoleTest, PagesThroughWhatWasLogged) {
  Config::PRINT = false;
  LogConsole console;
  console.PageUp();
  EXPECT_EQ(console.GetLastEntry(), 0);
  console.PageDown();
  EXPECT_EQ(console.GetLastEntry(), -1);
  // A page is 25 entries: up from the end gives 99 - 25 = 74, and down gives 99 again. Going past
  // the last entry gives -1.
  for (int i = 0; i < 100; ++i) Log::Info(u"slurp");
  console.PageUp();
  EXPECT_EQ(console.GetLastEntry(), 74);
  console.PageDown();
  EXPECT_EQ(console.GetLastEntry(), 99);
  console.LineDown();
  EXPECT_EQ(console.GetLastEntry(), -1);
}

}  // namespace
}  // namespace brothwick
