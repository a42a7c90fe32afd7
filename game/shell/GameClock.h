#pragma once

#include <cstdint>
#include <optional>

#include "game/drawing/ResourcePacks.h"
#include "runtime/compat/JCalendar.h"

namespace brothwick {

// The game's time in seconds. A month is a week, and a week is one long day.
enum GameTime : int {
  TIME_MINUTE = 60,
  TIME_HOUR = 60 * TIME_MINUTE,
  TIME_WEEK = 24 * TIME_HOUR,
  TIME_MONTH = 4 * TIME_WEEK,
  TIME_YEAR = 12 * TIME_MONTH
};

enum TimeZone : int {
  TIME_ZONE_EARLY_MORNING,
  TIME_ZONE_DAY_TIME,
  TIME_ZONE_EVENING,
  TIME_ZONE_NIGHT
};

// How finely the player wants the game drawn.
enum RenderQuality : int { QUALITY_HI, QUALITY_MIDDLE, QUALITY_LOW };

// What the game asks of its clock: whether it is night or a busy hour, the season, and the light
// that lies on the map. A part of AppData, which knows what the clock shows.
class GameClock {
 public:
  bool IsNightTime() const;       // 23:00 to 7:00
  bool IsNightTimeStart() const;  // its first hour
  bool IsNightEndNear() const;    // from 3:00 until the next one: nobody may stay any longer
  bool IsNightEndTime() const;    // the hour after it
  bool IsGoldenTime() const;      // lunch and supper, when most guests come
  TimeZone GetTimeZone() const;
  static TimeZone GetTimeZone(int hour);
  // Whether a time lies in a range, which may run past midnight.
  static bool CheckTimeZone(int time, int start, int end);

  static Season GetSeason(int month);
  // Seconds since the season's first day began.
  static int GetSeasonTime(int month, int time);
  static int GetSeasonHour(int month, int time) { return GetSeasonTime(month, time) / TIME_HOUR; }

  // 0xRRGGBB, by which everything outdoors is lit; none where the player does without.
  std::optional<int> GetTimeZoneColor() const;
  bool CheckQuality() const { return !IsQualityLow(); }  // light and translucency are drawn
  bool IsQualityLow() const { return GetQuality() == QUALITY_LOW; }
  bool IsTimeEffectEnable() const { return GetQuality() == QUALITY_MIDDLE; }

  // The player's own calendar at an instant, in milliseconds since 1970.
  static JCalendar GetCalendar(int64_t milliseconds) {
    return {milliseconds, JTimeZone::GetDefault()};
  }

 protected:
  ~GameClock() = default;

  virtual int GetSecondOfDay() const = 0;
  virtual RenderQuality GetQuality() const = 0;

 private:
  bool IsBetween(int startHour, int endHour) const {
    return CheckTimeZone(GetSecondOfDay(), startHour * TIME_HOUR, endHour * TIME_HOUR);
  }
};

}  // namespace brothwick
