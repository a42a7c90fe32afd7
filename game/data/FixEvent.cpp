/*
 * Starts the events of the story and tells what they give. ExeAutoEvent checks the conditions and
 * the tellers, then leaves the start to StartEvent, which can also be called directly. That one
 * counts the start and returns a DelayEvent, by which the script is then worked off. Both look at
 * exeNum_ to keep a once-only event from running again.
 */
#include "game/data/FixEvent.h"

#include "game/data/DataTables.h"
#include "game/data/GameProgress.h"
#include "game/data/Region.h"
#include "game/data/StringArrayStream.h"
#include "runtime/compat/JString.h"

namespace brothwick::data {
namespace {

// What a story that starts by itself can tell: guests served, ramen made, regulars.
String ListDeeds(const GameProgress& game) {
  // One string with tabs between the numbers, in this fixed order; it becomes the repParam_ of the
  // run.
  return JString::ValueOf(game.count[COUNT_GUEST_NUM]) + u'\t' +
         JString::ValueOf(game.count[COUNT_CREATE_RAMEN]) + u'\t' +
         JString::ValueOf(CountRegulars(game.tables.regionList_));
}

// Some guests come only once the company has invested in them.
bool IsStranger(int guest, const DataTables& tables) {
  for (const auto& region : tables.regionList_) {
    for (int i = 0; i < region->customer_.Size(); i++) {
      // The first region with this guest decides, and customerFind_ goes by the same index as
      // customer_. A guest listed in no region is no stranger.
      if (region->customer_[i].customer == guest) return region->customerFind_[i] != Lib::YES;
    }
  }
  return false;
}

}  // namespace

void FixEvent::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  oneLimit_ = columns.GetFlag();
  termScript_ = columns.GetDoubleArray();
  moveScript_ = columns.GetDoubleArray();
}

// What a clerk has to tell happens only while he works for the company, and guests come first.
bool FixEvent::IsTellerThere(const GameProgress& game) const {
  // Lines that aren't talks, and talks without a row, hold nothing up; a single missing teller
  // holds back the whole event.
  return std::ranges::all_of(moveScript_, [&](const Array<int>& action) {
    if (action[0] != EVENT_TYPE_TALK || !game.tables.talkList_.HasIndex(action[1])) return true;
    const Talk& talk = *game.tables.talkList_[action[1]];
    switch (talk.GetTalkType()) {
      case Talk::TYPE_CLERK: return game.isAtWork(talk.GetTalkIndex());
      case Talk::TYPE_CUSTOMER: return !IsStranger(talk.GetTalkIndex(), game.tables);
      default: return true;
    }
  });
}

std::optional<DelayEvent> FixEvent::ExeAutoEvent(const GameProgress& game) {
  if (oneLimit_ == Lib::YES && CheckEvent()) return {};  // spares the conditions
  if (!Term(termScript_, game) || !IsTellerThere(game)) return {};
  return StartEvent(Talk::TALK_DEFAULT, 0, ListDeeds(game));
}

std::optional<DelayEvent> FixEvent::StartEvent(int charType, int charIndex,
                                               StringView replacement) {
  // Checked here as well, for callers that don't come through ExeAutoEvent.
  if (oneLimit_ == Lib::YES && CheckEvent()) return {};
  // Counts the beginning, not the end, so a once-only event can't start a second time while its
  // script still runs.
  exeNum_++;
  return DelayEvent{.eventID_ = id_,
                    .charType_ = charType,
                    .charIndex_ = charIndex,
                    .repParam_ = String(replacement)};
}

std::optional<Get> FixEvent::GetReward(const Array<int>& action) {
  // These kinds carry a row in action[1] and a number in action[2]; money, points and medals have
  // only the number, in action[1].
  const auto pieces = [&](Get::Type type) { return Get{type, action[1], action[2]}; };
  switch (action[0]) {
    case EVENT_TYPE_GET_MONEY: return Get{.type = Get::TYPE_MONEY, .num = action[1]};
    case EVENT_TYPE_GET_POINT: return Get{.type = Get::TYPE_POINT, .num = action[1]};
    case EVENT_TYPE_GET_MEDAL: return Get{.type = Get::TYPE_MEDAL, .num = action[1]};
    case EVENT_TYPE_GET_ITEM: return pieces(Get::TYPE_ITEM);
    case EVENT_TYPE_GET_MAP_CHIP: return pieces(Get::TYPE_MAP_CHIP);
    case EVENT_TYPE_GET_STORE_EQUIP: return pieces(Get::TYPE_STORE_EQUIP);
    case EVENT_TYPE_GET_SOUP: return pieces(Get::TYPE_SOUP);
    case EVENT_TYPE_GET_NOODLES: return pieces(Get::TYPE_NOODLES);
    case EVENT_TYPE_GET_TOPPING: return pieces(Get::TYPE_TOPPING);
    case EVENT_TYPE_GET_STORE_DATA:
      return Get{Get::TYPE_STORE, action[1], action.Length() > 2 ? std::max(action[2], 1) : 1};
    case EVENT_TYPE_ARRIVALITEM: return Get{Get::TYPE_ARRIVAL_OF_GOODS, action[1]};
    case EVENT_TYPE_BOWL_GET: return Get{Get::TYPE_BOWL, action[1]};
    default: return {};
  }
}

// Keeps the order of the script; a thing given by two lines is listed twice.
Vector<Get> FixEvent::GetRewards() const {
  Vector<Get> rewards;
  for (const Array<int>& action : moveScript_) {
    if (const auto reward = GetReward(action)) rewards.AddElement(*reward);
  }
  return rewards;
}

}  // namespace brothwick::data
