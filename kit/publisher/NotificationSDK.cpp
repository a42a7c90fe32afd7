/*
 * Both overloads end in one call that hands the SDK a delay, the title word and the message. The
 * one that takes an hour first makes a time of this day from it.
 */
#include "kit/publisher/NotificationSDK.h"

#include "kit/publisher/SdkRequests.h"

namespace brothwick::NotificationSDK {
namespace {

constexpr int kTitle = 400902;  // a word

}  // namespace

void NotificationMessage(const Globals& globals, const WordConfig& words, StringView message,
                         const JCalendar& time) {
  // The part of a second is dropped: 90,500 milliseconds ahead give 90.
  const int64_t seconds = (time.GetTimeInMillis() - JCalendar().GetTimeInMillis()) / 1000;
  SdkRequests::SendLocalNotification(globals, seconds, ToUtf8(words.GetWordByID(kTitle)),
                                     ToUtf8(message));
}

void NotificationMessage(const Globals& globals, const WordConfig& words, StringView message,
                         int hour) {
  if (hour < 0 || hour > 23) throw ArgumentOutOfRangeException(u"A day has 24 hours");
  JCalendar time;
  time.Set(JCalendar::HOUR_OF_DAY, hour);
  // A new calendar holds the present moment, so at 14:25:10 the hour 18 would otherwise mean
  // 18:25:10.
  for (const auto field : {JCalendar::MINUTE, JCalendar::SECOND, JCalendar::MILLISECOND}) {
    time.Set(field, 0);
  }
  NotificationMessage(globals, words, message, time);
}

}  // namespace brothwick::NotificationSDK
