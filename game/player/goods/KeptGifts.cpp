/*
 * Keeps the lines of gifts in order of time and finds the first that the game in play still lacks.
 * Handing one over only marks it with the start of the game and moves the latest time of that game
 * on; the entry itself goes at the next save. HandOver relies on a waiting gift, so GetNext must
 * have found one before.
 */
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
  // Times rise strictly even if the clock was set back: after a gift at 5000 a clock at 4000 gives
  // 5001. Otherwise a gift that is lost by going back to an earlier save might not count as later
  // than that save's latest, and would not come again.
  const int64_t time = std::max({ClockTime::GetTime(), last + 1, game_.latest + 1});
  gifts_.AddElement({.time = time, .line = String(line)});
  return true;
}

int KeptGifts::FindNext() const {
  for (int i = 0; i < gifts_.Size(); i++) {
    if (IsDue(gifts_[i])) return i;
  }
  return -1;
}

std::optional<String> KeptGifts::GetNext() const {
  const int next = FindNext();
  return next < 0 ? std::nullopt : std::optional(gifts_[next].line);
}

void KeptGifts::HandOver() {
  Kept& gift = gifts_[FindNext()];
  gift.game = game_.start;
  game_.latest = std::max(game_.latest, gift.time);
}

void KeptGifts::OnSaveGameEnd() {
  // Backwards, so that a removal doesn't move entries that are still to be looked at.
  for (int i = gifts_.Size() - 1; i >= 0; i--) {
    if (gifts_[i].game == game_.start && !IsDue(gifts_[i])) gifts_.RemoveElementAt(i);
  }
}

void KeptGifts::NewGame() { game_ = {.start = ClockTime::GetTime()}; }

void KeptGifts::OnLoadGameEnd(int place) {
  if (game_.start == 0) game_.start = place;
}

}  // namespace brothwick
