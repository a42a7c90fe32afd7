/*
 * Checks the game's calendar: how time passes, when night falls, how the daylight is coloured and
 * which season a month belongs to. A date is a year, a month and the seconds of the day, and one
 * day makes up a whole month, so second 86,400 of April is second 0 of May. Pass moves the date on
 * and tells which units have begun.
 */
#include <gtest/gtest.h>

#include "game/data/GameDate.h"

namespace brothwick {
namespace {

GameDate At(int hour, int minute = 0) {
  return {.second = hour * TIME_HOUR + minute * TIME_MINUTE};
}

// The last second before an hour, to test both sides of a boundary: for 7 it is 25,199.
GameDate SecondBefore(int hour) { return {.second = hour * TIME_HOUR - 1}; }

TEST(GameDateTest, TellsWhatHasBegunWhileTimePassed) {
  using Begun = GameDate::Begun;
  struct {
    const char* name;
    GameDate before;
    int seconds;
    GameDate after;
    Begun begun;
  } cases[] = {
      {"nothing", {1, 4, 40}, 19, {1, 4, 59}, {}},
      {"a minute", {1, 4, 41}, 19, {1, 4, 60}, {.minute = true}},
      {"an hour", {1, 4, 3599}, 19, {1, 4, 3618}, {.minute = true, .hour = true}},
      {"a month", {1, 4, 86'399}, 1, {1, 5, 0}, {.minute = true, .hour = true, .month = true}},
      {"a season", {1, 5, 86'399}, 1, {1, 6, 0}, {true, true, true, true}},
      {"a year", {1, 12, 86'399}, 1, {2, 1, 0}, {true, true, true, false}},
  };
  for (const auto& c : cases) {
    GameDate date = c.before;
    // Pass changes the date as well as returning what began, so it has to run before the date is
    // compared. From 3599, 19 seconds lead to 3618 and begin both a minute and an hour. December
    // to January begins a month but no season, as both are winter.
    EXPECT_EQ(date.Pass(c.seconds), c.begun) << c.name;
    EXPECT_EQ(date, c.after) << c.name;
  }
}

// Each span includes its first second and excludes its last hour's end. Night runs across
// midnight, from 23 to 7, so a plain "from <= hour < to" would not do.
TEST(GameDateTest, KnowsNightsToTheSecond) {
  struct {
    const char* name;
    bool (GameDate::*is)() const;
    int from, to;
  } cases[] = {
      {"night", &GameDate::IsNightTime, 23, 7},
      {"night's start", &GameDate::IsNightTimeStart, 23, 24},
      {"deep night", &GameDate::IsDeepNight, 23, 3},
      {"night's end", &GameDate::IsNightEndTime, 7, 8},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    EXPECT_TRUE((At(c.from).*c.is)());
    EXPECT_FALSE((SecondBefore(c.from).*c.is)());
    EXPECT_TRUE((SecondBefore(c.to).*c.is)());
    EXPECT_FALSE((At(c.to).*c.is)());
  }
}

// Dawn brightens evenly: red is 128 at 5:00, 191 at 6:00 and 223 at 6:30.
TEST(GameDateTest, LightsTheDay) {
  struct {
    int hour, minute, color;
  } cases[] = {{0, 0, 0x808080},  {5, 0, 0x808080},  {6, 0, 0xBFBC9A},  {6, 30, 0xDFDAA7},
               {7, 30, 0xFFFBD9}, {12, 0, 0xFFFFFF}, {17, 0, 0xFFD17F}, {18, 30, 0xBF9240},
               {19, 0, 0x808080}, {23, 59, 0x808080}};
  for (const auto& c : cases) {
    EXPECT_EQ(At(c.hour, c.minute).GetTimeZoneColor(), c.color) << c.hour << ':' << c.minute;
  }
}

TEST(GameDateTest, HasFourSeasons) {
  for (const auto& [month, season] : {std::pair{1, SEASON_WINTER},
                                      {2, SEASON_WINTER},
                                      {3, SEASON_SPRING},
                                      {5, SEASON_SPRING},
                                      {6, SEASON_SUMMER},
                                      {11, SEASON_AUTUMN},
                                      {12, SEASON_WINTER}}) {
    EXPECT_EQ((GameDate{.month = month}).GetSeason(), season) << month;
  }
}

}  // namespace
}  // namespace brothwick
