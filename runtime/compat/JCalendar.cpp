#include "runtime/compat/JCalendar.h"

#include <chrono>
#include <ctime>

#include "host/Host.h"
#include "host/NativePlugin.h"
#include "runtime/compat/JSystem.h"
#include "runtime/compat/JavaPlugin.h"
#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

using namespace std::chrono;

using LocalTime = sys_time<milliseconds>;  // of the calendar's zone

constexpr LocalTime kFirst = sys_days(year(1) / January / 1);
constexpr LocalTime kEnd = sys_days(year(10000) / January / 1);
constexpr milliseconds kFarthestZone = hours(14);

LocalTime CheckYears(LocalTime time) {
  if (time < kFirst || time >= kEnd) {
    throw ArgumentOutOfRangeException(u"A date lies outside the years 1 to 9999");
  }
  return time;
}

LocalTime ToLocal(int64_t time, const JTimeZone& zone) {
  return LocalTime(milliseconds(JavaPlugin::ToLocalTime(zone.GetID(), time)));
}

// The same day and time in another month; the 31st becomes the last day where there is none.
LocalTime MoveMonths(LocalTime time, int64_t count) {
  const sys_days day = floor<days>(time);
  const year_month_day date(day);
  const int64_t month = int64_t{int{date.year()}} * 12 + unsigned{date.month()} - 1 + count;
  if (month < 12 || month >= 120000) return kEnd;  // refused like any other date beyond it
  const year_month_day_last last = year(static_cast<int>(month / 12)) /
                                   std::chrono::month(static_cast<unsigned>(month % 12 + 1)) /
                                   std::chrono::last;
  const year_month_day moved = last.year() / last.month() / std::min(date.day(), last.day());
  return sys_days(moved) + (time - day);
}

}  // namespace

JTimeZone::JTimeZone(StringView id) : id_(id) {
  const milliseconds offset(JavaPlugin::GetUtcOffset(id));
  if (id.empty() || offset % 1min != 0ms || abs(offset) > kFarthestZone) {
    throw ArgumentException(u"\"" + id_ + u"\" is no time zone");
  }
}

JTimeZone JTimeZone::GetDefault() {
  return JTimeZone(FromUtf8(host::Host::Get().GetPlugin().GetTimeZone()));
}

JCalendar::JCalendar(JTimeZone zone) : JCalendar(JSystem::CurrentTimeMillis(), std::move(zone)) {}

JCalendar::JCalendar(int64_t milliseconds, JTimeZone zone) : zone_(std::move(zone)) {
  SetTimeInMillis(milliseconds);
}

void JCalendar::SetTimeInMillis(int64_t milliseconds) {
  time_ = CheckYears(LocalTime(std::chrono::milliseconds(milliseconds))).time_since_epoch().count();
}

int JCalendar::Get(Field field) const {
  const LocalTime local = CheckYears(ToLocal(time_, zone_));
  const sys_days day = floor<days>(local);
  const year_month_day date(day);
  const hh_mm_ss time(local - day);
  const int hour = static_cast<int>(time.hours().count());
  switch (field) {
    case YEAR: return int{date.year()};
    case MONTH: return static_cast<int>(unsigned{date.month()}) - 1;
    case DATE: return static_cast<int>(unsigned{date.day()});
    case DAY_OF_YEAR: return (day - sys_days(date.year() / January / 1)).count() + 1;
    case DAY_OF_WEEK: return static_cast<int>(weekday(day).c_encoding()) + SUNDAY;
    case AM_PM: return hour / 12;
    case HOUR: return hour % 12;
    case HOUR_OF_DAY: return hour;
    case MINUTE: return static_cast<int>(time.minutes().count());
    case SECOND: return static_cast<int>(time.seconds().count());
    case MILLISECOND: return static_cast<int>(time.subseconds().count());
  }
  throw NotSupportedException(u"The calendar has no such field");
}

String JCalendar::Format(const char* form) const {
  std::tm time{};
  time.tm_year = Get(YEAR) - 1900;
  time.tm_mon = Get(MONTH);
  time.tm_mday = Get(DATE);
  time.tm_hour = Get(HOUR_OF_DAY);
  time.tm_min = Get(MINUTE);
  time.tm_sec = Get(SECOND);
  char text[64];
  return FromUtf8(std::string_view(text, std::strftime(text, sizeof text, form, &time)));
}

void JCalendar::Set(Field field, int value) {
  const int64_t change = int64_t{value} - Get(field);
  LocalTime local = ToLocal(time_, zone_);
  switch (field) {
    case YEAR: local = MoveMonths(local, 12 * change); break;
    case MONTH: local = MoveMonths(local, change); break;
    case DATE:
    case DAY_OF_YEAR:
    case DAY_OF_WEEK: local += days(change); break;
    case AM_PM: local += hours(12 * change); break;
    case HOUR:
    case HOUR_OF_DAY: local += hours(change); break;
    case MINUTE: local += minutes(change); break;
    case SECOND: local += seconds(change); break;
    case MILLISECOND: local += milliseconds(change); break;
  }
  const int64_t wanted = CheckYears(local).time_since_epoch().count();
  SetTimeInMillis(JavaPlugin::ToUtc(zone_.GetID(), wanted));
}

void JCalendar::Set(int year, int month, int date) {
  Set(YEAR, year);
  Set(MONTH, month);
  Set(DATE, date);
}

void JCalendar::Set(int year, int month, int date, int hourOfDay, int minute) {
  Set(year, month, date);
  Set(HOUR_OF_DAY, hourOfDay);
  Set(MINUTE, minute);
}

void JCalendar::Set(int year, int month, int date, int hourOfDay, int minute, int second) {
  Set(year, month, date, hourOfDay, minute);
  Set(SECOND, second);
}

}  // namespace brothwick
