/*
 * Keeps a rival's dish and its books. Sales add up in monthly_, and ResetMonthlyReport moves them
 * into the year's record before it clears them.
 */
#include "game/data/RivalMenu.h"

#include "framework/text/Language.h"
#include "game/data/RamenParams.h"
#include "game/data/SoupParams.h"
#include "game/data/StringArrayStream.h"
#include "runtime/compat/Numbers.h"

namespace brothwick::data {

void RivalMenu::Unpack(StringArrayStream columns) {
  name_ = columns.GetString();
  price_ = columns.GetInt();
  volume_ = columns.GetInt();
  genre_ = columns.GetInt();
  sub1_ = columns.GetInt();
  sub2_ = columns.GetInt();
}

RivalMenu RivalMenu::GetCopy() const {
  RivalMenu copy = *this;
  copy.monthly_ = {};
  copy.oldMonthly_ = {};
  return copy;
}

void RivalMenu::AddMonthlyReport() {
  monthly_.buyCount++;
  monthly_.salePrice += price_;
  // The ingredients are taken to be a quarter of the price, rounded down: 850 costs 212.
  monthly_.costPrice += price_ / 4;
}

void RivalMenu::ResetMonthlyReport(int month) {
  // Month 3 goes to index 2. A number outside 1 to 12 wipes the whole year, and the running month
  // is dropped with it.
  if (month >= 1 && month <= static_cast<int>(oldMonthly_.size())) {
    oldMonthly_[month - 1] = monthly_;
  } else {
    oldMonthly_ = {};
  }
  monthly_ = {};
}

String RivalMenu::GetExplain() const {
  const String impact = u'\t' + JInteger::ToString(impact_);
  // The tabs split the text into six values: names fill the even placeholders, and the same
  // impact_ fills the odd ones.
  return Language::FillPlaceholders(
      u"<co=255,0,0><0></co>-<1>% <co=255,0,0><2></co>-<3>% <co=255,0,0><4></co>-<5>%",
      String(PARAM_BASE_NAMES.at(genre_)) + impact + u'\t' + String(PARAM_LIST.at(sub1_)) + impact +
          u'\t' + String(PARAM_LIST.at(sub2_)) + impact);
}

}  // namespace brothwick::data
