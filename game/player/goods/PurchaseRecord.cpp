/*
 * Notes the second at which a purchase entered each state, and writes these times for a reader or
 * as a line for the server. ChangeState also raises the flag that there is something new to send;
 * nothing here takes it down again.
 */
#include "game/player/goods/PurchaseRecord.h"

#include "runtime/compat/JCalendar.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {

void PurchaseRecord::ChangeState(State next, int64_t milliseconds) {
  // Entering the same state again keeps its first time.
  if (std::exchange(state, next) == next) return;
  const int seconds = static_cast<int>(milliseconds / 1000);
  // Compared in whole seconds: 1500 and 1999 milliseconds are both 1, so the second of them alone
  // is no news.
  send |= std::exchange(timestamp[next], seconds) != seconds;
}

String PurchaseRecord::GetTimeStamp(State which) const {
  if (timestamp[which] < 1) return {};
  const JCalendar time(timestamp[which] * int64_t{1000}, JTimeZone::GetDefault());
  const auto number = [&](JCalendar::Field field) {
    // The calendar counts months from 0, so March comes as 2 and is written 03.
    const int value = time.Get(field) + (field == JCalendar::MONTH ? 1 : 0);
    return StringUtil::FormatString(JInteger::ToString(value), 2, u'0');
  };
  return number(JCalendar::YEAR) + u"-" + number(JCalendar::MONTH) + u"-" +
         number(JCalendar::DATE) + u" " + number(JCalendar::HOUR_OF_DAY) + u":" +
         number(JCalendar::MINUTE) + u":" + number(JCalendar::SECOND);
}

String PurchaseRecord::ToReport() const {
  String line = productId + u"," + orderId + u"," + JInteger::ToString(state);
  // A state that was not reached is sent as -1, so the line has the same number of fields each
  // time.
  for (const int time : timestamp) line += u"," + JInteger::ToString(time);
  return line;
}

}  // namespace brothwick
