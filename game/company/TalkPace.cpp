#include "game/company/TalkPace.h"

#include <array>

#include "game/data/GameDate.h"

namespace brothwick {
namespace {

constexpr int kSecond = 20;                                                 // ticks
constexpr std::array kPauses = {10 * kSecond, 15 * kSecond, 80 * kSecond};  // by kinds
constexpr int kRoomToPlay = kPauses[TalkPace::SUCCESS];

}  // namespace

TalkPace TalkPace::AfterRest() {
  TalkPace pace;
  pace.played_ = kPauses[GUEST_STORY];
  return pace;
}

// Something may come right behind another stop, but never a third. Around midnight there will be
// the month's report and what the morning brings, so the evening is calmer.
bool TalkPace::IsTurnOf(Kind kind) const {
  constexpr int kEvening = 20, kBedtime = 22;  // o'clock
  const GameDate& now = GameDate::GetNow();
  if (now.IsNightTime() || now.GetHour() >= kBedtime) return false;
  const bool mayJoin = played_ == 1 && stops_ == 1 && now.GetHour() < kEvening;
  return mayJoin || played_ >= kPauses[kind];
}

// As long as the map stands still, it is the same stop: all windows of a story, for one.
void TalkPace::PassTick(bool isStopped) {
  if (!isStopped) {
    if (!GameDate::GetNow().IsNightTime()) played_++;
    return;
  }
  if (played_ > 0) stops_ = played_ < kRoomToPlay ? stops_ + 1 : 1;
  played_ = 0;
}

}  // namespace brothwick
