/*
 * Uses up an item that works on many at once. Use leaves every refusal to Check, so a piece is
 * taken and its effect spread only after Done. Check goes from the item to the moment: first
 * whether a target has to be chosen, then whether one more effect can be at work, and last whether
 * it would change anything. An item that works for a time is also handed to the player at the end.
 */
#include "game/player/ItemUse.h"

#include <algorithm>

#include "game/data/Customer.h"
#include "game/data/ItemData.h"
#include "game/data/Region.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/map/people/HumanCustomer.h"
#include "game/map/people/People.h"
#include "game/player/Player.h"

namespace brothwick {
namespace {

using data::ItemData;

// A shop without clerks counts as rested, for all_of holds on an empty list.
bool IsRested(const Ref<StoreInfo>& shop) {
  return std::ranges::all_of(
      shop->clerk_, [](const Ptr<HumanClerk>& clerk) { return clerk->GetPhysicalRatio() >= 100; });
}

// Refuses what would change nothing.
ItemUse::Result CheckNeed(const ItemData& item) {
  using enum ItemUse::Result;
  const data::Region& region = Player::GetInstance().GetRegion();
  const Vector<Ref<StoreInfo>> shops = Player::GetInstance().GetShops();
  if (item.mainType_ == ItemData::MAIN_TYPE_CLERK) {
    const bool isForRest = item.subType_ == ItemData::CLERK_TYPE_HP_HEAL;
    // Only a healing item can be refused here, and one tired clerk in one shop is enough to let it
    // through.
    return isForRest && std::ranges::all_of(shops, IsRested) ? Rested : Done;
  }
  // Items for guests pass without a look at whether any are there.
  if (item.mainType_ != ItemData::MAIN_TYPE_OTHER) return Done;
  switch (item.subType_) {
    case ItemData::OTHER_TYPE_REGION_VIBRANCY:
      return region.GetVibrancyRatio() >= 100 ? HappyTown : Done;
    case ItemData::OTHER_TYPE_REGION_APPETITE:
      return region.GetAppetiteRatio() >= 100 ? HappyTown : Done;
    case ItemData::OTHER_TYPE_SOUP_HEAL:
      return std::ranges::all_of(shops, &StoreInfo::IsSoupFullMax) ? FullPots : Done;
    default: return Done;
  }
}

void ReachClerks(const ItemData& item) {
  for (const Ref<StoreInfo>& shop : Player::GetInstance().GetShops()) {
    for (const Ptr<HumanClerk>& clerk : shop->clerk_) {
      if (item.subType_ == ItemData::CLERK_TYPE_HP_HEAL) clerk->Recover(item.effectValue_);
      if (item.subType_ == ItemData::CLERK_TYPE_AURA) clerk->StartAura();
    }
  }
}

// Judges notice nothing. Whoever comes later has what the item does while it is at work.
void ReachGuests(const ItemData& item) {
  for (const Ref<HumanCustomer>& guest : People::GetInstance().GetCustomers()) {
    if (guest->isReviewer_) continue;
    if (item.subType_ == ItemData::CUSTOMER_TYPE_AURA) guest->SetAura(guest->aura_ + 1);
    if (item.subType_ != ItemData::CUSTOMER_TYPE_MONEY_UP) continue;
    const int budget = guest->GetModel().GetShowParam(data::PARAM_BUDGET);
    // effectValue_ is a percentage of the guest's budget: 800 with 25 gives 200. Both fields below
    // rise by the same sum, so the gap between them stays as it was.
    const int present = budget * item.effectValue_ / 100;
    guest->haveMoney_ += present;
    guest->haveMoneyMax_ += present;
  }
}

void ReachTown(const ItemData& item) {
  Player& player = Player::GetInstance();
  data::Region& region = player.GetRegion();
  // A percentage of best, but at least 5: with an effectValue_ of 10, a best of 300 gives 30, and
  // one of 40 gives 5 rather than 4.
  const auto getRelief = [&](int best) {
    constexpr int kLeast = 5;
    return std::max(best * item.effectValue_ / 100, kLeast);
  };
  switch (item.subType_) {
    case ItemData::OTHER_TYPE_REGION_VIBRANCY:
      return region.AddVibrancy(getRelief(region.vibrancyDef_));
    case ItemData::OTHER_TYPE_REGION_APPETITE:
      return region.AddAppetite(getRelief(region.appetiteDef_));
    case ItemData::OTHER_TYPE_SOUP_HEAL:
      for (const Ref<StoreInfo>& shop : player.GetShops()) shop->SoupCharge();
      return;
    // One point, whatever effectValue_ says.
    case ItemData::OTHER_TYPE_RANK_POINT: player.managementRankPoint_++; return;
    default: return;
  }
}

}  // namespace

ItemUse::Result ItemUse::Check(const ItemData& item) {
  if (item.IsClerkParamUp()) return Result::ForClerk;
  if (item.IsRamenItem()) return Result::ForRamen;
  if (item.IsBuildUp()) return Result::ForBuilding;
  switch (Player::GetInstance().AddCheckUseItem(item)) {
    case Player::UseCheck::SameEffect: return Result::SameEffect;
    case Player::UseCheck::TooMany: return Result::TooMany;
    case Player::UseCheck::Possible: break;
  }
  return CheckNeed(item);
}

ItemUse::Result ItemUse::Use(ItemData& item) {
  const Result result = Check(item);
  if (result != Result::Done) return result;
  item.Add(-1);
  switch (item.mainType_) {
    case ItemData::MAIN_TYPE_CLERK: ReachClerks(item); break;
    case ItemData::MAIN_TYPE_CUSTOMER: ReachGuests(item); break;
    default: ReachTown(item); break;
  }
  // Check has already asked AddCheckUseItem whether one more can be at work, so no test is needed
  // here.
  if (item.IsTimeType()) Player::GetInstance().AddUseItem(item);
  return result;
}

}  // namespace brothwick
