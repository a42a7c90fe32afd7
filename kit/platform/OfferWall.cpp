/*
 * Keeps a balance in memory and writes every change to the settings at once. Init has to come
 * before the first change, or the stored sum is overwritten by one counted from 0.
 */
#include "kit/platform/OfferWall.h"

#include <algorithm>
#include <utility>

#include "host/Host.h"
#include "host/Settings.h"

namespace brothwick {
namespace {

constexpr const char* kStored = "_Quibra";

}  // namespace

void OfferWall::Init() {
  if (std::exchange(isInitialized_, true)) return;
  balance_ = static_cast<int>(host::Host::Get().GetSettings().GetNumber(kStored, 0));
}

// Taking 50 from 30 leaves 0.
void OfferWall::SubBalance(int sub) { Keep(std::max(balance_ - sub, 0)); }

bool OfferWall::Refuse() {
  offerState_ = OfferState::Failed;
  return false;
}

void OfferWall::Keep(int balance) {
  balance_ = balance;
  host::Host::Get().GetSettings().SetNumber(kStored, balance_);
}

}  // namespace brothwick
