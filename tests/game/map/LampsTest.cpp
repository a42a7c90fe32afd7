#include <gtest/gtest.h>

#include "game/data/GameDate.h"
#include "game/map/Lamps.h"

namespace brothwick {
namespace {

// Of 255: the sky on the ground, and what shines on things, among them their snow.
TEST(LampsTest, SnowIsNeverGold) {
  const struct {
    const char* name;
    int hour, minute;
    bool isWinter;
    int sky, things;
  } cases[] = {
      {"a winter's morning", 7, 10, true, 189, 189}, {"noon", 12, 0, true, 0, 0},
      {"its afternoon", 16, 30, true, 192, 192},     {"its night", 22, 0, true, 255, 255},
      {"a summer's morning", 7, 10, false, 16, 16},  {"its afternoon", 16, 30, false, 64, 64},
  };
  for (const auto& c : cases) {
    const GameDate date{1, 1, c.hour * TIME_HOUR + c.minute * TIME_MINUTE};
    const MapLight light{.color = date.GetTimeZoneColor(), .isWinter = c.isWinter};
    EXPECT_EQ(Lamps::GetStrengthOfSky(light), c.sky) << c.name;
    EXPECT_EQ(Lamps::GetStrengthOfThings(light), c.things) << c.name;
  }
}

}  // namespace
}  // namespace brothwick
