/*
 * Picks the town's next trend by a nightly wheel and carries out what it brings. ProEconomy is the
 * clockwork: it fills the wheel at 23 o'clock, waits until 1, lets the panel open and the wheel
 * turn, and then calls TakeEffect. The result is settled when the wheel is filled, since its last
 * entry wins; the turning merely shows it.
 */
#include "game/map/EconomyRoulette.h"

#include "game/data/DataTables.h"
#include "game/data/Economy.h"
#include "game/drawing/LibMath.h"
#include "game/map/ShopChain.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"

namespace brothwick {
namespace {

// Branches of which one can become the talk of the town.
Vector<Ptr<StoreInfo>> GetPromisingShops() {
  Vector<Ptr<StoreInfo>> shops;
  for (const Ref<StoreInfo>& shop : ShopChain::GetInstance().museumShopMap_->stores_) {
    if (shop->IsEntryReviewShop()) shops.AddElement(shop);
  }
  return shops;
}

}  // namespace

Ptr<const data::Economy> EconomyRoulette::GetEconomy() const {
  const auto& trends = DataTables::GetInstance().economyList_;
  return trends.HasIndex(economyIndex_) ? trends[economyIndex_].get() : nullptr;
}

void EconomyRoulette::ProEconomy(const GameDate& date) {
  constexpr int kOpenFrames = 21, kTurnFrames = 81;
  if (!Company::GetInstance().CheckEventFlag(FLAG_OPEN_ECONOMY_OK)) return;
  // True during the first ten minutes of the hour, so the clock need not be seen at the full hour
  // exactly.
  const auto hasJustStruck = [&](int hour) {
    return date.GetHour() == hour && date.GetMinute() < 10;
  };
  const auto go = [&](Step step) {
    economyStep_ = step;
    economyFrame_ = 0;
  };
  switch (economyStep_) {
    case IDLE:
      if (!hasJustStruck(23)) return;
      FillWheel(date.month);
      // An empty wheel stays in IDLE, so TakeEffect can rely on a last element.
      if (!economyRoulette_.IsEmpty()) go(WAIT);
      return;
    case WAIT:
      if (hasJustStruck(1)) go(OPEN);
      return;
    case OPEN:
      if (++economyFrame_ == kOpenFrames) go(TURN);
      return;
    case TURN:
      if (++economyFrame_ < kTurnFrames) return;
      go(IDLE);
      TakeEffect();
  }
}

void EconomyRoulette::FillWheel(int month) {
  constexpr int kEntries = 30;
  const int rank = Company::GetInstance().managementRank_;
  Vector<int> weights;
  for (const auto& trend : DataTables::GetInstance().economyList_) {
    const bool isPossible =
        trend->IsInSeason(month, rank) &&
        (trend->type_ != data::Economy::TYPE_ONE_FEVER || !GetPromisingShops().IsEmpty());
    // Impossible trends get weight 0 instead of being left out, so that a position in weights
    // stays the row in economyList_.
    weights.AddElement(isPossible ? trend->ratio_ : 0);
  }
  economyRoulette_.RemoveAllElements();
  for (int i = 0; i < kEntries; i++) {
    if (const auto row = Lib::RandomChoice(weights.Span())) economyRoulette_.AddElement(*row);
  }
}

void EconomyRoulette::TakeEffect() {
  economyIndex_ = economyRoulette_.LastElement();
  const data::Economy& trend = *GetEconomy();
  // Without an event the trend still holds, but no shop gets a fever.
  if (trend.event_.Length() == 0) return;
  ShopChain& company = ShopChain::GetInstance();
  EventSubject subject;
  if (trend.type_ == data::Economy::TYPE_FULL_FEVER) {
    for (const Ref<StoreInfo>& shop : company.GetShops()) shop->ExeFever();
  } else if (trend.type_ == data::Economy::TYPE_ONE_FEVER) {
    const Vector<Ptr<StoreInfo>> shops = GetPromisingShops();
    // Looked up again, because the shops may have changed since the wheel was filled.
    if (shops.IsEmpty()) return;
    StoreInfo& shop = *shops[Lib::Random(shops.Size())];
    shop.ExeFever();
    subject.text = shop.GetName() + u'\t' + shop.menu_[Lib::Random(shop.menu_.Size())]->GetName();
  }
  company.StartEvent(trend.event_[Lib::Random(trend.event_.Length())], subject);
}

}  // namespace brothwick
