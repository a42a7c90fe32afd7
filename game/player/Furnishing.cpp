#include "game/player/Furnishing.h"

#include "game/data/DataTables.h"
#include "game/data/StoreEquip.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"

namespace brothwick {
namespace {

using data::StoreEquip;
using Equip = ShopChip::Equip;

constexpr int kNothing = -1;

StoreInfo& GetShop(const Equip& place) { return *place.parentChip_->store_->info_; }

// Without a stove, a boiler or a work top there is no ramen.
bool IsLastOfItsKind(const Equip& place) {
  const int type = place.GetModelType();
  return type != kNothing && type != StoreEquip::TYPE_OTHER &&
         GetShop(place).GetEquipChip(type).Size() == 1;
}

void Exchange(Equip& place, int model) {
  if (place.GetModel()) DataTables::GetInstance().storeEquipList_[place.modelID_]->Add(1);
  place.Rebuild(model);
  GetShop(place).map_->UpdataMapInfo();
}

}  // namespace

Furnishing::Result Furnishing::Install(Equip& place, StoreEquip& model) {
  if (model.IsNumLimit() && model.GetNum() < 1) return Result::OutOfStock;
  if (place.GetModel() == &model) return Result::StandsThere;
  if (model.type_ != place.GetModelType() && IsLastOfItsKind(place)) return Result::LastOfItsKind;
  model.Add(-1);
  Exchange(place, model.id_);
  return Result::Done;
}

Furnishing::Result Furnishing::TakeOut(Equip& place) {
  if (IsLastOfItsKind(place)) return Result::LastOfItsKind;
  Exchange(place, kNothing);
  return Result::Done;
}

}  // namespace brothwick
