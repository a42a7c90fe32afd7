/*
 * Answers which appliance, cell or cook suits the next step of the work, by going through the
 * shop's cells or staff afresh at each call. Select drops the places without an appliance,
 * GetAvailableEquipChip adds the tests of type, availability and readiness, and GetMost or GetAny
 * picks a single one from its result. Where nothing fits, the callers get an empty list or a null
 * pointer.
 */
#include "game/data/StoreEquip.h"
#include "game/drawing/LibMath.h"
#include "game/map/ShopLack.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"

// What clerks ask about the kitchen. They find the appliances in the order of the plan.

namespace brothwick {

using data::StoreEquip;

namespace {

using Equip = ShopChip::Equip;
using Equips = Vector<Ptr<Equip>>;
using Clerks = Vector<Ptr<HumanClerk>>;

// The model is checked first, so a test can use GetModel() without a check of its own. The order
// of the cells is kept, which decides ties in GetMost.
template <class Test>
Equips Select(const Vector<Ptr<ShopChip>>& chips, Test test) {
  Equips selected;
  for (const Ptr<ShopChip>& chip : chips) {
    const Ptr<Equip> equip = chip->store_->equip_;
    if (equip->GetModel() && test(*equip)) selected.AddElement(equip);
  }
  return selected;
}

// The first one of those that have the most.
template <class Measure>
Ptr<Equip> GetMost(const Equips& equips, Measure measure) {
  const auto most = std::ranges::max_element(equips, {}, measure);
  return most == equips.end() ? nullptr : *most;
}

Ptr<Equip> GetAny(const Equips& equips) {
  return equips.IsEmpty() ? nullptr : equips[Lib::Random(equips.Size())];
}

// All of them when none passes the test.
template <class Test>
Clerks Prefer(const Clerks& clerks, Test test) {
  Clerks preferred;
  for (const Ptr<HumanClerk>& clerk : clerks) {
    if (test(*clerk)) preferred.AddElement(clerk);
  }
  return preferred.IsEmpty() ? clerks : preferred;
}

StoreEquip::Type GetType(StoreInfo::AvailableEquip kind) {
  switch (kind) {
    case StoreInfo::AVAILABLE_EQUIP_ADD_BOILE:
    case StoreInfo::AVAILABLE_EQUIP_COMPLETE_BOIL: return StoreEquip::TYPE_BOIL;
    case StoreInfo::AVAILABLE_EQUIP_SOUP_STOVE: return StoreEquip::TYPE_STOVE;
    default: return StoreEquip::TYPE_WORKTOP;
  }
}

// Expects an appliance of the type that GetType gives. A worktop with one bowl ready and one still
// in work passes both for waiting and for carrying, but not for empty, which needs every place
// free.
bool IsReadyFor(StoreInfo::AvailableEquip kind, const Equip& equip) {
  using Obj = Equip::Obj;
  const auto places = equip.objects_.Span();
  switch (kind) {
    case StoreInfo::AVAILABLE_EQUIP_ADD_BOILE: return equip.AddNoodlesCheck();
    case StoreInfo::AVAILABLE_EQUIP_COMPLETE_BOIL:
      return std::ranges::any_of(places, &Obj::IsBoiled);
    // Lets stoves with empty pots through, so whoever gets one has to look at its soup.
    case StoreInfo::AVAILABLE_EQUIP_SOUP_STOVE: return true;
    case StoreInfo::AVAILABLE_EQUIP_EMPTY_WORKTOP:
      return std::ranges::all_of(places, [](const Obj& place) {
        return place.IsFree() && place.step_ == Obj::BOWL_AS_ORDERED;
      });
    case StoreInfo::AVAILABLE_EQUIP_COMPLETED_WAITING:
      return std::ranges::any_of(
          places, [](const Obj& place) { return !place.IsFree() && !place.IsComplete(); });
    case StoreInfo::AVAILABLE_EQUIP_CARRY_RAMEN:
      return std::ranges::any_of(places, &Obj::IsComplete);
    case StoreInfo::AVAILABLE_EQUIP_WASH_BOWL: return equip.emptyBowl_ > 0;
  }
  return false;
}

}  // namespace

bool StoreInfo::IsStopAt() const {
  const bool hasMenu = IsEnemyStore() ? !enemyInfo_->menu_.IsEmpty() : !menu_.IsEmpty();
  if (!hasMenu || FindStaffLack(*this) || FindEquipLack(*this)) return false;
  // One clerk who is making soup is enough to stop the shop, even if some pot still holds soup.
  for (const Ptr<HumanClerk>& clerk : clerk_) {
    if (clerk->IsMakingSoup()) return false;
  }
  return std::ranges::any_of(
      equipChips_, [](const Ptr<ShopChip>& chip) { return chip->store_->equip_->HasSoup(); });
}

Equips StoreInfo::GetEquipChip(int type) const {
  return Select(equipChips_, [&](const Equip& equip) { return equip.GetModelType() == type; });
}

Equips StoreInfo::GetAvailableEquipChip(AvailableEquip kind) const {
  return Select(equipChips_, [&](Equip& equip) {
    return equip.GetModelType() == GetType(kind) && equip.Available() && IsReadyFor(kind, equip);
  });
}

Ptr<Equip> StoreInfo::GetAddBoileChip() const {
  return GetMost(GetAvailableEquipChip(AVAILABLE_EQUIP_ADD_BOILE),
                 [](const Ptr<Equip>& boiler) { return boiler->GetEmptyNoodlesNum(); });
}

// A basket that is not done is left out, however high its count_. Done baskets with 12 and 30 give
// 30, which beats a boiler whose longest is 25.
Ptr<Equip> StoreInfo::GetCompleteBoilChip() const {
  return GetMost(GetAvailableEquipChip(AVAILABLE_EQUIP_COMPLETE_BOIL),
                 [](const Ptr<Equip>& boiler) {
                   int longest = 0;
                   for (const Equip::Obj& basket : boiler->objects_) {
                     if (basket.IsBoiled()) longest = std::max(longest, basket.count_);
                   }
                   return longest;
                 });
}

// Goes by the fullest pot and not by the sum: a stove with pots of 8 and 0 comes before one with 5
// and 5.
Ptr<Equip> StoreInfo::GetSoupStoveChip() const {
  return GetMost(GetAvailableEquipChip(AVAILABLE_EQUIP_SOUP_STOVE), [](const Ptr<Equip>& stove) {
    int most = 0;
    for (const Equip::Obj& pot : stove->objects_) most = std::max(most, pot.count_);
    return most;
  });
}

Ptr<Equip> StoreInfo::GetEmptyWorktopChip() const {
  return GetAny(GetAvailableEquipChip(AVAILABLE_EQUIP_EMPTY_WORKTOP));
}

Ptr<Equip> StoreInfo::GetCompletedWaitingChip() const {
  return GetAny(GetAvailableEquipChip(AVAILABLE_EQUIP_COMPLETED_WAITING));
}

Ptr<Equip> StoreInfo::GetCarryRamenChip() const {
  return GetAny(GetAvailableEquipChip(AVAILABLE_EQUIP_CARRY_RAMEN));
}

// Takes the first such stove in the order of the plan, without asking whether it is available.
Ptr<Equip> StoreInfo::GetSoupChargeChip() const {
  for (const Ptr<ShopChip>& chip : equipChips_) {
    const Ptr<Equip> equip = chip->store_->equip_;
    if (equip->GetModelType() != StoreEquip::TYPE_STOVE) continue;
    for (const Equip::Obj& pot : equip->objects_) {
      if (pot.count_ < pot.countMax_) return equip;
    }
  }
  return nullptr;
}

// Also true for a shop that has no stove.
bool StoreInfo::IsSoupFullMax() const { return !GetSoupChargeChip(); }

void StoreInfo::SoupCharge() {
  for (const Ptr<ShopChip>& chip : equipChips_) chip->store_->equip_->SoupCharge();
}

Equips StoreInfo::GetEquipOtherChip(int otherType) const {
  return Select(equipChips_, [&](Equip& equip) {
    return equip.GetModelType() == StoreEquip::TYPE_OTHER &&
           equip.GetModel()->exType_ == otherType && equip.Available();
  });
}

// Adds up the appliances of this kind, those in use included: two with an effect of 5 give 10. It
// does not go through Select, so it has to pass over places without a model by itself.
int StoreInfo::GetEquipOtherEffect(int otherType) const {
  int sum = 0;
  for (const Ptr<ShopChip>& chip : equipChips_) {
    const Ptr<const StoreEquip> model = chip->store_->equip_->GetModel();
    if (model && model->type_ == StoreEquip::TYPE_OTHER && model->exType_ == otherType) {
      sum += model->exEffect_;
    }
  }
  return sum;
}

Equips StoreInfo::GetSwitchEquip() const {
  return Select(equipChips_, [](Equip& equip) {
    return equip.GetModelType() == StoreEquip::TYPE_OTHER &&
           equip.GetModel()->exSwitch_ == Lib::YES && !equip.isSwitchedOn_ && equip.Available();
  });
}

Vector<Ptr<ShopChip>> StoreInfo::GetCounterChips() const {
  Vector<Ptr<ShopChip>> counters;
  for (const Ptr<ShopChip>& chip : chips_) {
    if (chip->store_->objType_ == data::StoreParts::TYPE_COUNTER) counters.AddElement(chip);
  }
  return counters;
}

// Goes by the floor, so a cell counts whatever stands on it.
Vector<Ptr<ShopChip>> StoreInfo::GetKitchenChips() const {
  Vector<Ptr<ShopChip>> kitchen;
  for (const Ptr<ShopChip>& chip : chips_) {
    if (chip->store_->floorType_ == data::StoreParts::TYPE_KITCHEN_FLOOR) kitchen.AddElement(chip);
  }
  return kitchen;
}

// Being awake comes before the job: of a sleeping cook who boils and a waking one who does not,
// the second is chosen. Prefer leaves the list as it is when nobody passes, so the result is empty
// only in a shop without cooks.
Clerks StoreInfo::GetBoiler() const {
  Clerks cooks;
  for (const Ptr<HumanClerk>& clerk : clerk_) {
    if (clerk->mainCategory_ == HumanClerk::MAIN_CATEGORY_COOKING) cooks.AddElement(clerk);
  }
  cooks = Prefer(cooks, [](const HumanClerk& cook) { return cook.IsAwake(); });
  return Prefer(cooks, [](const HumanClerk& cook) {
    return cook.cookCategory_ == HumanClerk::COOK_CATEGORY_BOIL;
  });
}

// Adds to counts without clearing it, so the appliances of several shops can be summed up. The
// caller provides a row for each modelID_ that can occur. Rivals add nothing.
void StoreInfo::GetTakeEquipInfo(Vector<int>& counts) const {
  if (IsEnemyStore()) return;
  for (const Ptr<ShopChip>& chip : equipChips_) {
    const Equip& equip = *chip->store_->equip_;
    if (equip.GetModel()) counts[equip.modelID_]++;
  }
}

}  // namespace brothwick
