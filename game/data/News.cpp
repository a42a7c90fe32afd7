/*
 * Loads an article and keeps when, and with which replacements, it was last shown. A year of -1
 * marks one that hasn't been shown.
 */
#include "game/data/News.h"

#include "framework/text/Language.h"
#include "game/data/StringArrayStream.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/StringUtil.h"

namespace brothwick::data {

void News::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  headLine_ = columns.GetString();
  text_ = columns.GetString();
}

void News::NewGame() {
  find_ = Lib::NO;
  new_ = Lib::YES;
  year_ = month_ = hour_ = -1;
  reprace_.clear();
}

void News::SaveLog(StringView replacement, Date date) {
  find_ = Lib::YES;
  reprace_ = replacement;
  year_ = date.year;
  month_ = date.month;
  hour_ = date.hour;
}

String News::GetDate() const {
  if (year_ == -1) return u"";
  const auto twoDigits = [](int number) {
    return StringUtil::FormatString(JInteger::ToString(number), 2);
  };
  // The tabs separate the values for <0>, <1> and <2>.
  return Language::LT(u"<0>年<1>月<2>時", JInteger::ToString(year_) + u'\t' + twoDigits(month_) +
                                              u'\t' + twoDigits(hour_));
}

// Hours on a scale of 12 months and 24 hours: year 1, month 2, hour 3 gives 339.
int News::DateWeight() const { return year_ == -1 ? 0 : (year_ * 12 + month_) * 24 + hour_; }

}  // namespace brothwick::data
