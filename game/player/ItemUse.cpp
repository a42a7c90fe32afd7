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

// Done while there is anything to be done.
ItemUse::Result FindNeed(const ItemData& item) {
  const Player& player = Player::GetInstance();
  const data::Region& region = player.GetRegion();
  const Vector<Ref<StoreInfo>> shops = player.GetShops();
  if (item.mainType_ == ItemData::MAIN_TYPE_CLERK &&
      item.subType_ == ItemData::CLERK_TYPE_HP_HEAL) {
    const auto isTired = [](const Ptr<HumanClerk>& clerk) {
      return clerk->GetPhysicalRatio() < 100;
    };
    const auto needsRest = [&](const Ref<StoreInfo>& shop) {
      return std::ranges::any_of(shop->clerk_, isTired);
    };
    return std::ranges::any_of(shops, needsRest) ? ItemUse::Result::Done : ItemUse::Result::Rested;
  }
  if (item.mainType_ != ItemData::MAIN_TYPE_OTHER) return ItemUse::Result::Done;
  switch (item.subType_) {
    case ItemData::OTHER_TYPE_REGION_VIBRANCY:
      if (region.GetVibrancyRatio() >= 100) return ItemUse::Result::HappyTown;
      break;
    case ItemData::OTHER_TYPE_REGION_APPETITE:
      if (region.GetAppetiteRatio() >= 100) return ItemUse::Result::HappyTown;
      break;
    case ItemData::OTHER_TYPE_SOUP_HEAL:
      if (std::ranges::all_of(shops, &StoreInfo::IsSoupFullMax)) return ItemUse::Result::FullPots;
      break;
    default: break;
  }
  return ItemUse::Result::Done;
}

// What keeps it from being used here and now; done when nothing does.
ItemUse::Result Check(const ItemData& item) {
  if (item.IsClerkParamUp()) return ItemUse::Result::ForClerk;
  if (item.IsRamenItem()) return ItemUse::Result::ForRamen;
  if (item.IsBuildUp()) return ItemUse::Result::ForBuilding;
  switch (Player::GetInstance().AddCheckUseItem(item)) {
    case Player::UseCheck::SameEffect: return ItemUse::Result::SameEffect;
    case Player::UseCheck::TooMany: return ItemUse::Result::TooMany;
    case Player::UseCheck::Possible: break;
  }
  return FindNeed(item);
}

void ReachClerks(int type) {
  for (const Ref<StoreInfo>& shop : Player::GetInstance().GetShops()) {
    for (const Ptr<HumanClerk>& clerk : shop->clerk_) {
      if (type == ItemData::CLERK_TYPE_HP_HEAL) clerk->Recover();
      if (type == ItemData::CLERK_TYPE_AURA) clerk->StartAura();
    }
  }
}

// Judges notice nothing. Whoever comes later has what the item does while it is at work.
void ReachGuests(int type) {
  for (const Ref<HumanCustomer>& guest : People::GetInstance().GetCustomers()) {
    if (guest->isReviewer_) continue;
    if (type == ItemData::CUSTOMER_TYPE_AURA) guest->SetAura(guest->aura_ + 1);
    if (type != ItemData::CUSTOMER_TYPE_MONEY_UP) continue;
    const int present = guest->GetModel().GetShowParam(data::PARAM_BUDGET);
    guest->haveMoney_ += present;
    guest->haveMoneyMax_ += present;
  }
}

int GetRelief(int best) { return best > 19 ? best / 4 : 5; }

void ReachTown(int type) {
  Player& player = Player::GetInstance();
  data::Region& region = player.GetRegion();
  switch (type) {
    case ItemData::OTHER_TYPE_REGION_VIBRANCY:
      return region.AddVibrancy(GetRelief(region.vibrancyDef_));
    case ItemData::OTHER_TYPE_REGION_APPETITE:
      return region.AddAppetite(GetRelief(region.appetiteDef_));
    case ItemData::OTHER_TYPE_SOUP_HEAL:
      for (const Ref<StoreInfo>& shop : player.GetShops()) shop->SoupCharge();
      return;
    case ItemData::OTHER_TYPE_RANK_POINT: player.managementRankPoint_++; return;
    default: return;
  }
}

}  // namespace

ItemUse::Result ItemUse::Use(ItemData& item) {
  const Result result = Check(item);
  if (result != Result::Done) return result;
  item.Add(-1);
  switch (item.mainType_) {
    case ItemData::MAIN_TYPE_CLERK: ReachClerks(item.subType_); break;
    case ItemData::MAIN_TYPE_CUSTOMER: ReachGuests(item.subType_); break;
    default: ReachTown(item.subType_); break;
  }
  if (item.IsTimeType()) Player::GetInstance().AddUseItem(item);
  return result;
}

}  // namespace brothwick
