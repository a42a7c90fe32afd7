/*
 * Story events, rewards, arriving goods and rank-ups take effect on the company and the data
 * tables here. StartEvent is the way by which Teach and TakeArrival begin an event: the event's
 * own row decides whether it runs, and a run is put in delayEventStock_. Rank-ups gather in
 * managementRankUpNum_ until TakeRankUp pays them out.
 */
#include "game/company/Company.h"
#include "game/data/Bowl.h"
#include "game/data/DataTables.h"
#include "game/data/EventIds.h"
#include "game/data/FixEvent.h"
#include "game/data/ItemData.h"
#include "game/data/MasterModel.h"
#include "game/data/StoreParts.h"
#include "runtime/compat/JString.h"
#include "runtime/util/Log.h"

// What the story and success bring.

namespace brothwick {
namespace {

void FindParts(const data::StorePattern& pattern) {
  const auto& parts = DataTables::GetInstance().storePartsList_;
  for (const int row : pattern.modelID_) {
    // Rows outside the list are skipped.
    if (parts.HasIndex(row)) parts[row]->find_ = Lib::YES;
  }
}

}  // namespace

bool Company::StartEvent(int index, const EventSubject& subject) {
  constexpr int kNone = -1;  // in the tables
  if (index == kNone) return false;
  const Ptr<data::FixEvent> event = DataTables::GetInstance().GetEvent(index);
  if (!event) {
    Log::DebugLog(u"イベント番号" + JString::ValueOf(index) + u"は存在しません");
    return false;
  }
  // Empty when the event does not start; then nothing is queued and the caller gets false.
  const auto run = event->StartEvent(subject.charType, subject.charIndex, subject.text);
  if (run) delayEventStock_.push_front(*run);
  return run.has_value();
}

bool Company::CheckEvent(int index) {
  const Ptr<data::FixEvent> event = DataTables::GetInstance().GetEvent(index);
  return event && event->CheckEvent();
}

void Company::Teach(int lesson, const EventSubject& subject) {
  // A lesson that has begun before is ruled out before pace_ is asked. One that finds no turn is
  // not started, so a later call can still tell it.
  if (!CheckEvent(lesson) && pace_.IsTurnOf(TalkPace::SUCCESS)) StartEvent(lesson, subject);
}

void Company::TakeReward(const Get& reward) {
  const DataTables& tables = DataTables::GetInstance();
  // Types that GetGoods knows are settled here. The switch sees only those for which it gives
  // null, and there reward.index is used as a row without a check.
  if (const Ptr<data::BaseDataExt> goods = tables.GetGoods(reward.type, reward.index)) {
    return goods->Add(reward.num);
  }
  switch (reward.type) {
    case Get::TYPE_MONEY: return AddMoney(MONEY_TYPE_OTHER, reward.num);
    case Get::TYPE_POINT: return AddResearchPoint(reward.num);
    case Get::TYPE_MEDAL: return AddMedal(MEDAL_ADD_GAME, reward.num);
    case Get::TYPE_PATTERN: return FindParts(*tables.storePatternList_[reward.index]);
    case Get::TYPE_BOWL: tables.bowlList_[reward.index]->find_ = Lib::YES; break;
    case Get::TYPE_ARRIVAL_OF_GOODS: tables.itemList_[reward.index]->stockFlag_ = Lib::YES; break;
    case Get::TYPE_ADD_MASTER: tables.masterList_[reward.index]->find_ = Lib::YES; break;
    default: break;
  }
}

void Company::TakeArrival(const data::ArrivalScene& arrival) {
  constexpr int kPresent = 3;
  StartEvent(data::EV_ARRIVAL_MATERIAL);
  for (const int row : arrival.rows) {
    // Kind and row must name existing goods, as the result is used at once.
    data::BaseDataExt& goods = *DataTables::GetInstance().GetGoods(arrival.kind, row);
    goods.Arrive();
    goods.Add(kPresent);
  }
}

Company::RankUp Company::GetRankUp() const {
  // Three ranks not yet told of give 6 rank points and 30 research points. Asking changes nothing,
  // so the gain can be shown before it is taken.
  return {.rankPoints = 2 * managementRankUpNum_, .researchPoints = 10 * managementRankUpNum_};
}

void Company::TakeRankUp() {
  const RankUp gain = GetRankUp();
  EventFlagOn(FLAG_RANK_BONUS);
  managementRankPoint_ += gain.rankPoints;
  // Raises the limit for research points, not the points themselves.
  state_[STATE_POINT] += gain.researchPoints;
  // With the count back at 0, a second call adds nothing.
  managementRankUpNum_ = 0;
}

void Company::LimitKitchen() {
  constexpr int kWater = 15, kThick = THICK_TYPE_END - 1 - THICK_TYPE_NORMAL, kPot = 8;
  // One limit for each of the first states, in the order of their indices. The assertion makes
  // STATE_SOUP_MATERIAL the last one covered, so a state put in before it stops the build until
  // this list is adapted.
  constexpr std::array kMost = {kWater, kWater, kThick, kThick, SHAPE_TYPE_END - 1, kPot};
  static_assert(kMost.size() == STATE_SOUP_MATERIAL + 1);
  for (size_t i = 0; i < kMost.size(); i++) state_[i] = std::clamp(state_[i], 0, kMost[i]);
}

}  // namespace brothwick
