/*
 * Checks that "Platform" gives the plugin's device model and that an unknown property gives
 * nullopt, not an empty text.
 */
#include <gtest/gtest.h>

#include "runtime/compat/JSystem.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

TEST(JSystemTest, KnowsTheDevice) {
  TestHost host;
  EXPECT_EQ(JSystem::GetProperty(u"Platform"), FromUtf8(host.GetPlugin().GetDeviceModel()));
  EXPECT_EQ(JSystem::GetProperty(u"Weather"), std::nullopt);
  EXPECT_GE(JRuntime::TotalMemory(), JRuntime::FreeMemory());
}

}  // namespace
}  // namespace brothwick
