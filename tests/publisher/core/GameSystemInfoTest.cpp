/*
 * Checks that collecting the system info logs the device's name as its first line, read back
 * through a console that is listening beforehand.
 */
#include <gtest/gtest.h>

#include "kit/publisher/LogConsole.h"
#include "publisher/core/GameSystemInfo.h"
#include "runtime/config/Config.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

TEST(GameSystemInfoTest, NamesTheDevice) {
  const TestHost host;
  Config::PRINT = false;
  const LogConsole console;
  GameSystemInfo::CollectSystemInfo();
  EXPECT_EQ(console.GetLogs().at(0).text, u"Device: Silent");
}

}  // namespace
}  // namespace brothwick
