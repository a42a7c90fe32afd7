/*
 * Checks that a zone name gives its offset from UTC in milliseconds without summer time, and that
 * unknown or empty names give 0.
 */
#include <gtest/gtest.h>

#include "runtime/compat/JavaPlugin.h"

namespace brothwick {
namespace {

TEST(JavaPlugin, KnowsStandardOffsets) {
  constexpr int32_t kHour = 3'600'000;
  const struct {
    StringView zone;
    int32_t offset;
  } cases[] = {
      {u"Asia/Tokyo", 9 * kHour},
      {u"Japan", 9 * kHour},
      {u"America/New_York", -5 * kHour},  // also in summer
      {u"Etc/GMT+12", -12 * kHour},
      {u"Asia/Kathmandu", 5 * kHour + kHour * 3 / 4},
      {u"UTC", 0},
      {u"Nowhere/Land", 0},
      {u"", 0},
  };
  for (const auto& [zone, offset] : cases) {
    EXPECT_EQ(JavaPlugin::GetUtcOffset(zone), offset) << ToUtf8(zone);
  }
}

}  // namespace
}  // namespace brothwick
