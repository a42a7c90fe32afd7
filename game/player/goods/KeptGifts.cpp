#include "game/player/goods/KeptGifts.h"

#include <algorithm>

#include "game/player/goods/ApplyTask.h"
#include "runtime/util/ClockTime.h"

namespace brothwick {

bool KeptGifts::Add(StringView line) {
  line = line.substr(0, Gift::kLongestLine);
  const bool isWaiting = std::ranges::any_of(
      gifts_, [&](const Kept& gift) { return IsDue(gift) && gift.line == line; });
  if (isWaiting || !Gift::Read(line)) return false;
  const int64_t last = gifts_.IsEmpty() ? 0 : gifts_.LastElement().time;
  const int64_t time = std::max({ClockTime::GetTime(), last + 1, game_.latest + 1});
  gifts_.AddElement({.time = time, .line = String(line)});
  return true;
}

std::optional<String> KeptGifts::GetNext() const {
  const auto next = std::ranges::find_if(gifts_, [&](const Kept& gift) { return IsDue(gift); });
  return next == gifts_.end() ? std::nullopt : std::optional((*next).line);
}

void KeptGifts::HandOver() {
  const auto next = std::ranges::find_if(gifts_, [&](const Kept& gift) { return IsDue(gift); });
  (*next).game = game_.start;
  game_.latest = std::max(game_.latest, (*next).time);
}

void KeptGifts::OnSaveGameEnd() {
  for (int i = gifts_.Size() - 1; i >= 0; i--) {
    if (gifts_[i].game == game_.start && !IsDue(gifts_[i])) gifts_.RemoveElementAt(i);
  }
}

void KeptGifts::NewGame() { game_ = {.start = ClockTime::GetTime()}; }

}  // namespace brothwick
