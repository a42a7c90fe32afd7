/*
 * Loads an item and answers what it works on. Loading sets mainType_ and subType_ together, and a
 * sub type has meaning only within its group. For ramen items it leads to the changed value and
 * the direction; GetRamenEffect draws the change of one piece, while GetRamenItemTypeLimit gathers
 * from the whole table how far such changes may go in all.
 */
#include "game/data/ItemData.h"

#include "game/data/StringArrayStream.h"
#include "game/drawing/LibMath.h"

namespace brothwick::data {

void ItemData::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  iconU_ = columns.GetInt();
  iconV_ = columns.GetInt();
  firstGetNum_ = columns.GetInt();
  isSoldAtFirst_ = columns.GetFlag() == Lib::YES;
  fortuneRatio_ = columns.GetInt();
  shopMedal_ = columns.GetInt();
  shopPrice_ = columns.GetInt();
  // Each group has a column of its own; those of the others hold -1.
  for (const MainType group : {MAIN_TYPE_CLERK, MAIN_TYPE_CUSTOMER, MAIN_TYPE_OTHER}) {
    // The column is read even when the group is known already, or the fields after the loop would
    // take the wrong columns. The first group found stays.
    const int type = columns.GetInt();
    if (type == -1 || mainType_ != MAIN_TYPE_NONE) continue;
    mainType_ = group;
    subType_ = type;
  }
  clerkLimit_ = columns.GetInt();
  clerkParam_ = columns.GetDoubleArray();
  effectValue_ = columns.GetInt();
  effectTime_ = columns.GetInt();
  ramenEffectMax_ = columns.GetInt();
  ramenEffect_ = columns.GetIntArray();
  explain_ = columns.GetString();
}

bool ItemData::IsClerkParamUp() const {
  return mainType_ == MAIN_TYPE_CLERK && subType_ <= CLERK_TYPE_SKILL_UP;
}

bool ItemData::CheckClerkParamUp(int param) const {
  if (mainType_ != MAIN_TYPE_CLERK || subType_ != CLERK_TYPE_PARAM_UP) return false;
  if (!clerkParam_.HasIndex(param)) return false;
  // One positive end is enough, so a gain from 0 to 3 counts.
  return std::ranges::any_of(clerkParam_[param], [](int gain) { return gain > 0; });
}

bool ItemData::IsRamenItem() const {
  return mainType_ == MAIN_TYPE_OTHER && subType_ >= OTHER_TYPE_RAMEN_DIFFICULT_DOWN &&
         subType_ <= OTHER_TYPE_RAMEN_CHARISMA_UP;
}

ItemParam ItemData::GetRamenItemType() const {
  if (!IsRamenItem()) return ITEM_PARAM_DIFFICULT;
  // Follows the order of OtherType from the first ramen entry on, so a new type there needs its
  // place here. OTHER_TYPE_RAMEN_COST_DOWN stands 5 after the first and finds
  // ITEM_PARAM_COST_PRICE.
  constexpr ItemParam kChanged[] = {
      ITEM_PARAM_DIFFICULT, ITEM_PARAM_SALE_PRICE, ITEM_PARAM_SALE_PRICE, ITEM_PARAM_TASTE,
      ITEM_PARAM_CHARM,     ITEM_PARAM_COST_PRICE, ITEM_PARAM_DEPTH,      ITEM_PARAM_FLAVOR,
      ITEM_PARAM_VOLUME,    ITEM_PARAM_VOLUME,     ITEM_PARAM_CHARISMA,
  };
  return kChanged[subType_ - OTHER_TYPE_RAMEN_DIFFICULT_DOWN];
}

// Looks at subType_ alone, whose numbers the groups share: 7 is also CUSTOMER_TYPE_AURA. Callers
// must know that it is a ramen item.
bool ItemData::LowersRamen() const {
  return subType_ == OTHER_TYPE_RAMEN_DIFFICULT_DOWN ||
         subType_ == OTHER_TYPE_RAMEN_SALE_PRICE_DOWN || subType_ == OTHER_TYPE_RAMEN_COST_DOWN ||
         subType_ == OTHER_TYPE_RAMEN_VOLUME_DOWN;
}

int ItemData::GetRamenEffect() const {
  const int effect = Lib::GetRand(ramenEffect_[0], ramenEffect_[1]);
  return LowersRamen() ? -effect : effect;
}

// Among the items that change the same value in the same direction the last one counts.
ItemData::Limit ItemData::GetRamenItemTypeLimit(const Table<ItemData>& items, int value) const {
  constexpr int kLeastValue = 10;
  Limit limit;
  for (const auto& item : items) {
    if (!item->IsRamenItem() || item->GetRamenItemType() != GetRamenItemType()) continue;
    if (item->LowersRamen()) {
      limit.lower = -item->ramenEffectMax_;
    } else {
      limit.upper = item->ramenEffectMax_;
    }
  }
  // A value of 15 can lose 5 at most, even if the items would allow 30.
  if (LowersRamen()) limit.lower = std::max(limit.lower, kLeastValue - value);
  return limit;
}

}  // namespace brothwick::data
