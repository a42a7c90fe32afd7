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
  return JString::ValueOf(game.count[COUNT_GUEST_NUM]) + u'\t' +
         JString::ValueOf(game.count[COUNT_CREATE_RAMEN]) + u'\t' +
         JString::ValueOf(CountRegulars(game.tables.regionList_));
}

}  // namespace

void FixEvent::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  oneLimit_ = columns.GetFlag();
  termScript_ = columns.GetDoubleArray();
  moveScript_ = columns.GetDoubleArray();
}

std::optional<DelayEvent> FixEvent::ExeAutoEvent(const GameProgress& game) {
  if (oneLimit_ == Lib::YES && CheckEvent()) return {};  // spares the conditions
  if (!Term(termScript_, game)) return {};
  return StartEvent(Talk::TALK_DEFAULT, 0, ListDeeds(game));
}

std::optional<DelayEvent> FixEvent::StartEvent(int charType, int charIndex,
                                               StringView replacement) {
  if (oneLimit_ == Lib::YES && CheckEvent()) return {};
  exeNum_++;
  return DelayEvent{.eventID_ = id_,
                    .charType_ = charType,
                    .charIndex_ = charIndex,
                    .repParam_ = String(replacement)};
}

}  // namespace brothwick::data
