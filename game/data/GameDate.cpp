/*
 * Moves the game's clock and reads the season and the colour of the daylight from it.
 */
#include "game/data/GameDate.h"

namespace brothwick {
namespace {

struct HourLight {
  int hour, red, green, blue;
};
// Between two hours one light passes into the next. The last row only ends the night.
constexpr HourLight BACK_COLORS[] = {
    {0, 128, 128, 128},  {5, 128, 128, 128}, {7, 255, 248, 180},  {8, 255, 255, 255},
    {16, 255, 255, 255}, {18, 255, 164, 0},  {19, 128, 128, 128}, {25, 128, 128, 128},
};

}  // namespace

GameDate::Begun GameDate::Pass(int seconds) {
  const GameDate before = *this;
  // Each full TIME_WEEK of seconds is a month; from month 12, two of them lead to month 2 of the
  // next year.
  for (second += seconds; second >= TIME_WEEK; second -= TIME_WEEK) {
    if (++month <= 12) continue;
    month = 1;
    year++;
  }
  // Compares only start and end, so a jump of exactly twelve months reports no new month.
  return {.minute = GetMinute() != before.GetMinute(),
          .hour = GetHour() != before.GetHour(),
          .month = month != before.month,
          .season = GetSeason() != before.GetSeason()};
}

bool GameDate::IsBetween(int startHour, int endHour) const {
  const int hour = GetHour();
  // A span such as 22 to 5 runs past midnight. Equal hours give an empty span.
  if (endHour < startHour) return hour >= startHour || hour < endHour;
  return startHour <= hour && hour < endHour;
}

Season GameDate::GetSeason() const {
  if (month < 3 || month > 11) return SEASON_WINTER;
  // Months 3 to 5 give 0, 6 to 8 give 1, 9 to 11 give 2.
  return static_cast<Season>(month / 3 - 1);
}

int GameDate::GetTimeZoneColor() const {
  const int minute = second / TIME_MINUTE;
  const HourLight* from = BACK_COLORS;
  while (minute >= from[1].hour * 60) from++;
  const HourLight& to = from[1];
  // At 17:00 this is 50, halfway from the row of 16 to that of 18: green becomes 209 and blue 127.
  const int percent = (minute - from->hour * 60) * 100 / ((to.hour - from->hour) * 60);
  const auto mix = [&](int HourLight::*part) {
    return (from->*part * (100 - percent) + to.*part * percent) / 100;
  };
  return mix(&HourLight::red) << 16 | mix(&HourLight::green) << 8 | mix(&HourLight::blue);
}

}  // namespace brothwick
