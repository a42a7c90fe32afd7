#pragma once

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

enum Season : int { SEASON_SPRING, SEASON_SUMMER, SEASON_AUTUMN, SEASON_WINTER };

// A moment of the game: what the clock shows, and what follows from it.
struct GameDate {
  static const GameDate& GetNow();  // of the game in play

  int year = 1, month = 4;
  int second = 7 * TIME_HOUR;  // of the day

  int GetHour() const { return second / TIME_HOUR; }
  int GetMinute() const { return second % TIME_HOUR / TIME_MINUTE; }

  // Lets time pass and tells what has begun meanwhile.
  struct Begun {
    bool minute = false, hour = false, month = false, season = false, year = false;
    friend bool operator==(const Begun&, const Begun&) = default;
  };
  Begun Pass(int seconds);

  bool IsNightTime() const { return IsBetween(23, 7); }
  bool IsNightTimeStart() const { return IsBetween(23, 24); }  // its first hour
  // From 3:00 until the next night: nobody may stay any longer.
  bool IsNightEndNear() const { return IsBetween(3, 23); }
  bool IsNightEndTime() const { return IsBetween(7, 8); }  // the hour after it
  // Lunch and supper, when most guests come.
  bool IsGoldenTime() const { return IsBetween(11, 15) || IsBetween(17, 21); }
  TimeZone GetTimeZone() const { return GetTimeZone(GetHour()); }
  static TimeZone GetTimeZone(int hour);
  // Whether a time lies in a range, which may run past midnight.
  static bool CheckTimeZone(int time, int start, int end);

  Season GetSeason() const { return GetSeason(month); }
  static Season GetSeason(int month);
  // Seconds since the season's first day began.
  static int GetSeasonTime(int month, int time);
  static int GetSeasonHour(int month, int time) { return GetSeasonTime(month, time) / TIME_HOUR; }

  int GetTimeZoneColor() const;  // 0xRRGGBB, by which everything outdoors is lit

  friend bool operator==(const GameDate&, const GameDate&) = default;

 private:
  bool IsBetween(int startHour, int endHour) const {
    return CheckTimeZone(second, startHour * TIME_HOUR, endHour * TIME_HOUR);
  }
};

}  // namespace brothwick
