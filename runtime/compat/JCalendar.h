#pragma once

#include <cstdint>
#include <optional>

#include "runtime/compat/Text.h"

namespace brothwick {

// A time zone by its id, such as "Asia/Tokyo".
class JTimeZone {
 public:
  explicit JTimeZone(StringView id);  // throws for an empty id
  static JTimeZone GetDefault();      // the player's own

  const String& GetID() const { return id_; }

  friend bool operator==(const JTimeZone&, const JTimeZone&) = default;

 private:
  String id_;
};

// An instant as the calendar and the clock on the wall of a time zone show it, from the year 1 to
// 9999. Leaving these years throws and changes nothing.
class JCalendar {
 public:
  enum Field {
    YEAR = 1,
    MONTH = 2,  // from 0
    DATE = 5,
    DAY_OF_MONTH = DATE,
    DAY_OF_YEAR = 6,
    DAY_OF_WEEK = 7,  // SUNDAY to SATURDAY
    AM_PM = 9,
    HOUR = 10,  // 0 to 11
    HOUR_OF_DAY = 11,
    MINUTE = 12,
    SECOND = 13,
    MILLISECOND = 14,
  };
  enum { SUNDAY = 1, MONDAY, TUESDAY, WEDNESDAY, THURSDAY, FRIDAY, SATURDAY };
  enum {
    JANUARY,
    FEBRUARY,
    MARCH,
    APRIL,
    MAY,
    JUNE,
    JULY,
    AUGUST,
    SEPTEMBER,
    OCTOBER,
    NOVEMBER,
    DECEMBER
  };

  JCalendar() : JCalendar(JTimeZone::GetDefault()) {}
  explicit JCalendar(JTimeZone zone);  // now
  JCalendar(int64_t milliseconds, JTimeZone zone);

  int Get(Field field) const;

  // Moves the instant by the difference to the field's present value, so a value beyond the field's
  // range runs on into the next or previous month, day or hour. A day that the new month doesn't
  // have becomes its last one. Several fields are set one after the other, in this order.
  void Set(Field field, int value);
  void Set(int year, int month, int date);
  void Set(int year, int month, int date, int hourOfDay, int minute);
  void Set(int year, int month, int date, int hourOfDay, int minute, int second);
  void Add(Field field, int value) { Set(field, Get(field) + value); }

  // As strftime writes it: "%Y.%m.%d_%H.%M.%S". For stamps, which nobody translates.
  String Format(const char* form) const;

  int64_t GetTimeInMillis() const { return time_; }  // since 1970-01-01 UTC
  void SetTimeInMillis(int64_t milliseconds);

  // For other editions: nothing in the program calls these.
  const JTimeZone& GetTimeZone() const { return zone_; }
  void SetTimeZone(JTimeZone zone) { zone_ = std::move(zone); }

 private:
  int64_t time_ = 0;
  JTimeZone zone_;
};

}  // namespace brothwick
