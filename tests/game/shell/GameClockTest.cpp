/*
 * Sets a clock to chosen times and checks what the game makes of them: night and busy hours, the
 * light of the day, time zones and seasons. Clock supplies the two things GameClock asks for, the
 * second of the day and the render quality, so no test waits for real time.
 */
#include <gtest/gtest.h>

#include "game/shell/GameClock.h"

namespace brothwick {
namespace {

struct Clock : GameClock {
  Clock(int hour, int minute = 0, RenderQuality quality = QUALITY_HI)
      : second(hour * TIME_HOUR + minute * TIME_MINUTE), quality(quality) {}
  int GetSecondOfDay() const override { return second; }
  RenderQuality GetQuality() const override { return quality; }

  int second;
  RenderQuality quality;
};

// For 7 this is 6:59:59, the last second that still belongs to the hour before.
Clock SecondBefore(int hour) {
  Clock clock(hour);
  clock.second--;
  return clock;
}

TEST(GameClockTest, KnowsNightsAndBusyHoursToTheSecond) {
  // A span holds its first second but not the one at "to". The night from 23 to 7 runs over
  // midnight, while 24 stands for the second after the day's last.
  struct {
    const char* name;
    bool (GameClock::*is)() const;
    int from, to;
  } cases[] = {
      {"night", &GameClock::IsNightTime, 23, 7},
      {"night's start", &GameClock::IsNightTimeStart, 23, 24},
      {"night's end near", &GameClock::IsNightEndNear, 3, 23},
      {"night's end", &GameClock::IsNightEndTime, 7, 8},
      {"lunch", &GameClock::IsGoldenTime, 11, 15},
      {"supper", &GameClock::IsGoldenTime, 17, 21},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    EXPECT_TRUE((Clock(c.from).*c.is)());
    EXPECT_FALSE((SecondBefore(c.from).*c.is)());
    EXPECT_TRUE((SecondBefore(c.to).*c.is)());
    EXPECT_FALSE((Clock(c.to).*c.is)());
  }
}

TEST(GameClockTest, LightsTheDay) {
  struct {
    int hour, minute, color;
  } cases[] = {{0, 0, 0x808080},  {5, 0, 0x808080},  {6, 0, 0xBFBC9A},  {6, 30, 0xDFDAA7},
               {7, 30, 0xFFFBD9}, {12, 0, 0xFFFFFF}, {17, 0, 0xFFD17F}, {18, 30, 0xBF9240},
               {19, 0, 0x808080}, {23, 59, 0x808080}};
  for (const auto& c : cases) {
    EXPECT_EQ(Clock(c.hour, c.minute).GetTimeZoneColor(), c.color) << c.hour << ':' << c.minute;
  }
  EXPECT_EQ(Clock(18, 0, QUALITY_LOW).GetTimeZoneColor(), std::nullopt);
}

TEST(GameClockTest, DividesTheDayAndTheYear) {
  const TimeZone zones[] = {TIME_ZONE_NIGHT,    TIME_ZONE_EARLY_MORNING, TIME_ZONE_EARLY_MORNING,
                            TIME_ZONE_DAY_TIME, TIME_ZONE_DAY_TIME,      TIME_ZONE_EVENING,
                            TIME_ZONE_EVENING,  TIME_ZONE_NIGHT,         TIME_ZONE_NIGHT};
  // Both ends of the three zones between the nights, 5 to 7, 8 to 15 and 16 to 18, with the night
  // on either side.
  const int hours[] = {4, 5, 7, 8, 15, 16, 18, 19, 24};
  for (size_t i = 0; i < std::size(hours); i++) {
    EXPECT_EQ(GameClock::GetTimeZone(hours[i]), zones[i]) << hours[i];
  }
  // Each month takes a week of its season: May is the third of spring, so its day is 2 and the
  // time is two weeks and 10. Months 13 and 0 count as January and December.
  struct {
    int month;
    Season season;
    int day;  // of the season
  } months[] = {{1, SEASON_WINTER, 1},  {2, SEASON_WINTER, 2},  {3, SEASON_SPRING, 0},
                {5, SEASON_SPRING, 2},  {6, SEASON_SUMMER, 0},  {11, SEASON_AUTUMN, 2},
                {12, SEASON_WINTER, 0}, {13, SEASON_WINTER, 1}, {0, SEASON_WINTER, 0}};
  for (const auto& m : months) {
    EXPECT_EQ(GameClock::GetSeason(m.month), m.season) << m.month;
    EXPECT_EQ(GameClock::GetSeasonTime(m.month, 10), m.day * TIME_WEEK + 10) << m.month;
  }
}

}  // namespace
}  // namespace brothwick
