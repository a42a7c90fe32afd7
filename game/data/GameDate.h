#pragma once

namespace brothwick {

// The game's time in seconds. A month has a single week, and the week a single day.
enum GameTime : int { TIME_MINUTE = 60, TIME_HOUR = 60 * TIME_MINUTE, TIME_WEEK = 24 * TIME_HOUR };

enum Season : int { SEASON_SPRING, SEASON_SUMMER, SEASON_AUTUMN, SEASON_WINTER };

// A moment of the game: what the clock shows, and what follows from it.
struct GameDate {
  static const GameDate& GetNow();  // of the game in play

  static constexpr int kLastYear = 10;  // that counts for the records; the game goes on after it

  int year = 1, month = 4;
  int second = 7 * TIME_HOUR;  // of the day

  int GetHour() const { return second / TIME_HOUR; }
  int GetMinute() const { return second % TIME_HOUR / TIME_MINUTE; }

  // Lets time pass and tells what has begun meanwhile.
  struct Begun {
    bool minute = false, hour = false, month = false, season = false;
    friend bool operator==(const Begun&, const Begun&) = default;
  };
  Begun Pass(int seconds);

  bool IsNightTime() const { return IsBetween(23, 7); }
  bool IsNightTimeStart() const { return IsBetween(23, 24); }  // its first hour
  // Nobody goes in anywhere any more, and the clock waits for those who are still out.
  bool IsDeepNight() const { return IsBetween(23, 3); }
  bool IsNightEndNear() const { return !IsDeepNight(); }
  bool IsNightEndTime() const { return IsBetween(7, 8); }  // the hour after it

  Season GetSeason() const;

  int GetTimeZoneColor() const;  // 0xRRGGBB, by which everything outdoors is lit

  friend bool operator==(const GameDate&, const GameDate&) = default;

 private:
  bool IsBetween(int startHour, int endHour) const;  // which may run past midnight
};

}  // namespace brothwick
