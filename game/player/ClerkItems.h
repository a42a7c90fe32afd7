#pragma once

#include <numeric>

#include "game/data/ClerkParams.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

class Clerk;
class HumanClerk;

namespace data {
class ItemData;
}

// Items that make a clerk better for good, up to the limits of their kind. The better he is, the
// more he earns.

struct ClerkItemGain {
  ClerkParams params{};
  bool isGreat = false;  // a piece did three times as much, and what can still grow took it all

  int GetSum() const { return std::accumulate(params.begin(), params.end(), 0); }
  int GetRaise() const { return 5 * GetSum(); }  // of his monthly pay
};

// Uses up to so many pieces, as far as there are any and he can still get better.
ClerkItemGain UseClerkItem(data::ItemData& item, int pieces, Clerk& clerk);

// What that would bring: at least, and when every piece goes great.
struct ClerkItemForecast {
  ClerkItemGain least, most;
};
ClerkItemForecast ForeseeClerkItem(const data::ItemData& item, int pieces, const Clerk& clerk);
bool CanLearn(const data::ItemData& item, const Clerk& clerk);

// The first clerk of the company who can still learn from it, if there is one.
Ptr<HumanClerk> FindPupil(const data::ItemData& item);

}  // namespace brothwick
