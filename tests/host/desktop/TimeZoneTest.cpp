/*
 * Sets TZ in several forms and expects FindTimeZone to turn it into a zone name or an offset from
 * GMT.
 */
#include <cstdlib>
#include <gtest/gtest.h>

#include "host/desktop/TimeZone.h"

namespace brothwick::host {
namespace {

TEST(TimeZone, IsWhatTheDesktopIsSetTo) {
  // POSIX counts offsets westwards, so the sign turns round: XYZ-5:30 is five and a half hours
  // east and becomes GMT+05:30.
  const struct {
    const char *setting, *zone;
  } cases[] = {
      {"America/New_York", "America/New_York"},
      {":Europe/Paris", "Europe/Paris"},
      {"/usr/share/zoneinfo/Asia/Tokyo", "Asia/Tokyo"},
      {"XYZ-5:30", "GMT+05:30"},  // as for a file that has no name
      {"XYZ+3", "GMT-03:00"},
      {"", "GMT+00:00"},
  };
  for (const auto& c : cases) {
    setenv("TZ", c.setting, 1);
    EXPECT_EQ(FindTimeZone(), c.zone) << c.setting;
  }
}

}  // namespace
}  // namespace brothwick::host
