/*
 * Checks a calendar that holds one instant in milliseconds and reads or changes it as fields of a
 * time zone. Most tests set a field and read back year, month, day, hour and minute as one text.
 * Months count from 0, so "2024 1 29" is 29 February.
 */
#include <gtest/gtest.h>

#include "runtime/compat/JCalendar.h"
#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

JCalendar Tokyo(int year, int month, int date, int hour = 0, int minute = 0) {
  JCalendar calendar(0, JTimeZone(u"Asia/Tokyo"));
  calendar.Set(year, month, date, hour, minute, 0);
  return calendar;
}

String Read(const JCalendar& calendar) {
  String text;
  for (const auto field : {JCalendar::YEAR, JCalendar::MONTH, JCalendar::DATE,
                           JCalendar::HOUR_OF_DAY, JCalendar::MINUTE}) {
    text += FromUtf8(std::to_string(calendar.Get(field)) + " ");
  }
  return text;
}

// Instant 0 is nine in the morning in Tokyo and midnight in UTC; changing the zone moves the
// fields, not the instant. One millisecond earlier belongs to the second before, hence 999 and not
// -1.
TEST(JCalendar, ReadsTheFirstInstant) {
  JCalendar calendar(0, JTimeZone(u"Asia/Tokyo"));
  EXPECT_EQ(Read(calendar), u"1970 0 1 9 0 ");
  EXPECT_EQ(calendar.Get(JCalendar::DAY_OF_WEEK), JCalendar::THURSDAY);
  EXPECT_EQ(calendar.Get(JCalendar::DAY_OF_YEAR), 1);
  EXPECT_EQ(calendar.Get(JCalendar::AM_PM), 0);
  EXPECT_EQ(calendar.Format("%Y.%m.%d_%H.%M.%S"), u"1970.01.01_09.00.00");
  calendar.SetTimeZone(JTimeZone(u"UTC"));
  EXPECT_EQ(Read(calendar), u"1970 0 1 0 0 ");
  EXPECT_EQ(JCalendar(-1, JTimeZone(u"UTC")).Get(JCalendar::MILLISECOND), 999);
}

// New York's clocks jump from 2 to 3 on 10 March 2024. Adding a day keeps the hour at 4, so only
// 23 hours pass.
TEST(JCalendar, FollowsSummerTime) {
  constexpr int64_t kHour = 3'600'000;
  JCalendar calendar(0, JTimeZone(u"America/New_York"));
  calendar.Set(2024, JCalendar::MARCH, 9, 4, 0, 0);
  const int64_t winter = calendar.GetTimeInMillis();
  calendar.Add(JCalendar::DATE, 1);
  EXPECT_EQ(Read(calendar), u"2024 2 10 4 0 ");
  EXPECT_EQ(calendar.GetTimeInMillis(), winter + 23 * kHour);
  calendar.Set(JCalendar::HOUR_OF_DAY, 2);  // which this night leaves out
  EXPECT_EQ(Read(calendar), u"2024 2 10 3 0 ");
}

TEST(JCalendar, SettingAFieldMovesTheInstant) {
  using enum JCalendar::Field;
  // A new month or year shortens the day to fit, so 31 January becomes 29 February, while a day,
  // hour or minute out of range carries over: day 30 of that February is 1 March. HOUR keeps the
  // half of the day, so 3 at 15:40 stays 15:40. Sunday is the first day of its week: from
  // Wednesday 5 June it leads back to the 2nd.
  const struct {
    JCalendar from;
    JCalendar::Field field;
    int value;
    StringView result;
  } cases[] = {
      {Tokyo(2024, 0, 31, 10), MONTH, 1, u"2024 1 29 10 0 "},
      {Tokyo(2024, 1, 29, 10), DATE, 30, u"2024 2 1 10 0 "},
      {Tokyo(2024, 1, 29), YEAR, 2023, u"2023 1 28 0 0 "},
      {Tokyo(2024, 5, 1), MONTH, -1, u"2023 11 1 0 0 "},
      {Tokyo(2024, 5, 1), MONTH, 12, u"2025 0 1 0 0 "},
      {Tokyo(2024, 5, 1, 7, 30), HOUR_OF_DAY, 25, u"2024 5 2 1 30 "},
      {Tokyo(2024, 5, 1, 15, 40), HOUR, 3, u"2024 5 1 15 40 "},
      {Tokyo(2024, 5, 1, 15, 40), AM_PM, 0, u"2024 5 1 3 40 "},
      {Tokyo(2024, 5, 5), DAY_OF_WEEK, JCalendar::SUNDAY, u"2024 5 2 0 0 "},
      {Tokyo(2024, 5, 1), MINUTE, -1, u"2024 4 31 23 59 "},
  };
  for (auto [calendar, field, value, result] : cases) {
    calendar.Set(field, value);
    EXPECT_EQ(Read(calendar), result) << "field " << field << " = " << value;
  }
}

TEST(JCalendar, SetsYearMonthAndDayInThisOrder) {
  JCalendar calendar = Tokyo(2023, JCalendar::MAY, 31);
  // April first shortens the 31st to the 30th, then day 31 runs over into 1 May. Setting the day
  // before the month would end on 30 April.
  calendar.Set(2023, JCalendar::APRIL, 31);
  EXPECT_EQ(Read(calendar), u"2023 4 1 0 0 ");
}

TEST(JCalendar, StaysWithinItsYears) {
  JCalendar calendar = Tokyo(9999, JCalendar::DECEMBER, 31, 20);
  const int64_t before = calendar.GetTimeInMillis();
  // Five hours after 20:00 would be the year 10000. Each refused call must leave the instant as it
  // was, which the last line checks.
  EXPECT_THROW(calendar.Add(JCalendar::HOUR, 5), ArgumentOutOfRangeException);
  EXPECT_THROW(calendar.Set(JCalendar::YEAR, 0), ArgumentOutOfRangeException);
  EXPECT_THROW(calendar.Set(JCalendar::YEAR, 2147483647), ArgumentOutOfRangeException);
  EXPECT_THROW(calendar.SetTimeInMillis(INT64_MAX), ArgumentOutOfRangeException);
  EXPECT_THROW(calendar.Get(static_cast<JCalendar::Field>(3)), NotSupportedException);
  EXPECT_EQ(calendar.GetTimeInMillis(), before);
}

TEST(JTimeZone, NeedsAnId) { EXPECT_THROW(JTimeZone(u""), ArgumentException); }

}  // namespace
}  // namespace brothwick
