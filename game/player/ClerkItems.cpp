/*
 * Spends items on a clerk and raises his values and pay. Each piece is drawn at random, cut to the
 * room he has left and then added to him, so the next piece sees the new room. The forecast
 * applies the same cut to the bounds of the draw without changing anything, and CanLearn and
 * FindPupil rest on it.
 */
#include "game/player/ClerkItems.h"

#include "game/data/ClerkModel.h"
#include "game/data/ItemData.h"
#include "game/drawing/LibMath.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/Player.h"

namespace brothwick {
namespace {

using data::ItemData;

// A worker can gain half as much.
int GetLimit(const ItemData& item, const Clerk& clerk) {
  // Friend data is sorted out first, so that the model is not asked for it.
  const bool isWorker = !clerk.IsFriendData() && clerk.GetModel().IsWorker();
  return isWorker ? item.clerkLimit_ / 2 : item.clerkLimit_;
}

void KeepToLimit(ClerkItemGain& gain, const ItemData& item, const Clerk& clerk) {
  const int limit = GetLimit(item, clerk);
  for (int i = 0; i < CLERK_PARAM_END; i++) {
    const int gained = i == PARAM_PHYSICAL ? clerk.addPhysical_ : clerk.addParam_[i];
    // With a limit of 20 and 15 gained, a draw of 9 is cut to 5. Somebody already above the limit
    // has room 0, not less, so he loses nothing by it.
    gain.params[i] = std::min(gain.params[i], std::max(limit - gained, 0));
  }
}

constexpr int kGreat = 3;  // times as much

ClerkItemGain DrawPiece(const ItemData& item, const Clerk& clerk) {
  ClerkItemGain gain{.isGreat = Lib::Random(101) < 10};
  for (int i = 0; i < item.clerkParam_.Length(); i++) {
    const int value = Lib::GetRand(item.clerkParam_[i][0], item.clerkParam_[i][1]);
    gain.params.at(i) = gain.isGreat ? kGreat * value : value;
  }
  const ClerkParams drawn = gain.params;
  KeepToLimit(gain, item, clerk);
  for (int i = 0; i < CLERK_PARAM_END; i++) {
    // A 9 cut to 5 takes the greatness away. A value with no room at all drops to 0 and does not
    // count as cut.
    const bool isCut = gain.params[i] > 0 && gain.params[i] < drawn[i];
    gain.isGreat &= !isCut;
  }
  return gain;
}

void Teach(Clerk& clerk, const ClerkItemGain& gain) {
  for (int i = 0; i < PARAM_PHYSICAL; i++) clerk.addParam_[i] += gain.params[i];
  clerk.addPhysical_ += gain.params[PARAM_PHYSICAL];
  // The raise follows what is left after the cut: gains of 5 and 3 bring 40 more.
  clerk.salary_ += gain.GetRaise();
}

}  // namespace

ClerkItemGain UseClerkItem(ItemData& item, int pieces, Clerk& clerk) {
  ClerkItemGain sum;
  for (int left = std::min(pieces, item.GetNum()); left > 0; left--) {
    // Asked anew before each piece, so none is taken from stock once he is full.
    if (!CanLearn(item, clerk)) break;
    item.Add(-1);
    const ClerkItemGain gain = DrawPiece(item, clerk);
    Teach(clerk, gain);
    for (int i = 0; i < CLERK_PARAM_END; i++) sum.params[i] += gain.params[i];
    sum.isGreat |= gain.isGreat;
  }
  return sum;
}

ClerkItemForecast ForeseeClerkItem(const ItemData& item, int pieces, const Clerk& clerk) {
  ClerkItemForecast forecast;
  for (int i = 0; i < item.clerkParam_.Length(); i++) {
    forecast.least.params.at(i) = pieces * item.clerkParam_[i][0];
    // Two pieces with a range of 1 to 4 give at least 2 and at most 3 * 2 * 4 = 24, before the
    // cut.
    forecast.most.params.at(i) = kGreat * pieces * item.clerkParam_[i][1];
  }
  KeepToLimit(forecast.least, item, clerk);
  KeepToLimit(forecast.most, item, clerk);
  return forecast;
}

bool CanLearn(const ItemData& item, const Clerk& clerk) {
  return ForeseeClerkItem(item, 1, clerk).most.GetSum() > 0;
}

Ptr<HumanClerk> FindPupil(const ItemData& item) {
  for (const Ref<StoreInfo>& shop : Player::GetInstance().GetShops()) {
    for (const Ptr<HumanClerk>& clerk : shop->clerk_) {
      if (CanLearn(item, *clerk->clerk_)) return clerk;
    }
  }
  return nullptr;
}

}  // namespace brothwick
