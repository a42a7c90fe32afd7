#include "game/data/FixEvent.h"

#include "game/data/StringArrayStream.h"

namespace brothwick::data {

void FixEvent::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  oneLimit_ = columns.GetFlag();
  termScript_ = columns.GetDoubleArray();
  moveScript_ = columns.GetDoubleArray();
}

std::optional<DelayEvent> FixEvent::ExeAutoEvent(const GameProgress& game) {
  if (oneLimit_ == Lib::YES && CheckEvent()) return {};  // spares the conditions
  if (!Term(termScript_, game)) return {};
  return StartEvent();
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
