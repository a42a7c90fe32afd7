/*
 * Reads goals from a table, measures the player against them and puts goal and prize into words.
 * script_ and prize_ are read by position: the first entry chooses the case, the later ones are
 * its values. CheckTerm changes nothing. The win is recorded by Clear, and GetPrize only describes
 * what is due, so a caller has to combine the three.
 */
#include "game/data/Trophy.h"

#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/GameProgress.h"
#include "game/data/ItemData.h"
#include "game/data/RallyData.h"
#include "game/data/Region.h"
#include "game/data/Review.h"
#include "game/data/StringArrayStream.h"
#include "game/drawing/LibTexts.h"
#include "runtime/compat/Numbers.h"

namespace brothwick::data {
namespace {

// How far the player is on the way to a goal that is a number.
int64_t GetReached(Trophy::Goal goal, const GameProgress& game) {
  const DataTables& tables = game.tables;
  switch (goal) {
    case Trophy::SCR_GUEST_NUM: return game.count[COUNT_GUEST_NUM];
    case Trophy::SCR_GUEST_ALL_LV: return SumCustomerLevels(tables.regionList_);
    case Trophy::SCR_GUEST_REGULAR: return CountRegulars(tables.regionList_);
    case Trophy::SCR_CREATE_RAMEN: return game.count[COUNT_CREATE_RAMEN];
    case Trophy::SCR_CREATE_NOODLES: return game.count[COUNT_CREATE_NOODLE];
    case Trophy::SCR_CREATE_SOUP: return game.count[COUNT_CREATE_SOUP];
    case Trophy::SCR_RALLY_CHARENGE_NUM: return CountRallyEntries(tables.rallyList_);
    case Trophy::SCR_RALLY_CLEAR_NUM: return CountRallyWins(tables.rallyList_);
    case Trophy::SCR_MONEY: return game.money;
    case Trophy::SCR_RANK: return game.managementRank;
    case Trophy::SCR_LINE: return game.count[COUNT_LINE_MAX];
    case Trophy::SCR_SUPER_STORE: return game.count[COUNT_SUPER_STORE];
    case Trophy::SCR_REVIEW_CLEAR:
      return std::ranges::count_if(tables.reviewList_, [](const auto& review) {
        return review->IsFound() && review->IsClear();
      });
    default: return JLong::MAX_VALUE;  // any other goal is met at once
  }
}

}  // namespace

// The stream hands out one column after another, so these reads must keep the order of the table's
// columns.
void Trophy::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  firstFind_ = columns.GetFlag();
  openRank_ = columns.GetInt();
  difficult_ = columns.GetInt();
  type_ = columns.GetInt();
  script_ = columns.GetIntArray();
  prize_ = columns.GetIntArray();
}

// A trophy known from the start isn't marked as new, a hidden one is. Year and month are -1 as
// long as it isn't won.
void Trophy::NewGame() {
  find_ = firstFind_;
  clear_ = Lib::NO;
  new_ = Lib::ToFlag(find_ != Lib::YES);
  year_ = month_ = -1;
}

bool Trophy::CheckTerm(const GameProgress& game) const {
  if (IsClear()) return false;
  // This goal has one value more: script_[1] names the quality and script_[2] the limit. For the
  // others the limit is script_[1], and reaching it exactly is enough.
  if (script_[0] == SCR_RAMEN_QUALITY) {
    return game.getBestRamen(static_cast<RamenParam>(script_[1])) >= script_[2];
  }
  return GetReached(static_cast<Goal>(script_[0]), game) >= script_[1];
}

// Also marks the trophy as found, since a goal can be met while it is still hidden. A second call
// would overwrite the month of the win.
void Trophy::Clear(int year, int month) {
  find_ = clear_ = new_ = Lib::YES;
  year_ = year;
  month_ = month;
}

String Trophy::GetName() const {
  if (script_[0] == SCR_RAMEN_QUALITY) {
    // The tab separates what goes in for <0>, the quality, from what goes in for <1>, the number.
    return Language::LT(name_, String(PARAM_LIST.at(script_[1])) + u'\t' + Lib::Comma(script_[2]));
  }
  return Language::LT(name_, Lib::Comma(script_[1]));
}

String Trophy::GetPrizeName() const {
  const int amount = prize_[1];
  switch (prize_[0]) {
    case PRIZE_MONEY: return Language::LT(u"お金｢<0>G｣", Lib::Comma(amount));
    case PRIZE_POINT: return Language::LT(u"魂ﾎﾟｲﾝﾄ｢<0>｣", amount);
    case PRIZE_MEDAL: return Language::LT(u"メダル｢<0>枚｣", amount);
    // For an item, prize_[1] is its index in the item list and prize_[2] how many there are.
    case PRIZE_ITEM:
      return Language::LT(u"<0> <1>個", DataTables::GetInstance().itemList_[amount]->GetName() +
                                            u'\t' + JInteger::ToString(prize_[2]));
    default: return u"";
  }
}

Get Trophy::GetPrize() const {
  const int amount = prize_[1];
  switch (prize_[0]) {
    case PRIZE_POINT: return {.type = Get::TYPE_POINT, .num = amount};
    case PRIZE_MEDAL: return {.type = Get::TYPE_MEDAL, .num = amount};
    case PRIZE_ITEM: return {.type = Get::TYPE_ITEM, .index = amount, .num = prize_[2]};
    default: return {.type = Get::TYPE_MONEY, .num = amount};
  }
}

}  // namespace brothwick::data
