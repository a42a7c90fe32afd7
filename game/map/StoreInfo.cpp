#include "game/map/StoreInfo.h"

#include "game/data/StoreData.h"
#include "game/map/ShopChipStore.h"
#include "game/map/ShopMap.h"

namespace brothwick {

StoreInfo::StoreInfo(ShopMap& map, Point parent, const data::StoreData& data)
    : area_{parent.X, parent.Y, data.width_, data.height_}, pattern_(data.GetModel()->pattern_) {
  const data::StoreDataManager::Store& plan = *data.GetModel();
  const auto getChip = [&](int x, int y) -> ShopChip& {
    return *map.GetMapChip(parent + Point{x, y});
  };
  for (int y = 0; y < plan.GetHeight(); y++) {
    for (int x = 0; x < plan.GetWidth(); x++) {
      ShopChip& chip = getChip(x, y);
      chip.store_ = std::make_unique<ShopChip::Store>(plan.objs_[y][x], chip.cell_);
    }
  }
  for (int i = 0; i < plan.equip_.Size(); i++) {
    const data::StoreDataManager::Equip& place = plan.equip_[i];
    getChip(place.x, place.y).store_->equip_ =
        std::make_unique<ShopChip::Equip>(data.equip_[i], place.direction);
  }
  FindChips(map);
}

void StoreInfo::FindChips(ShopMap& map) {
  for (int y = area_.Top(); y < area_.Bottom(); y++) {
    for (int x = area_.Left(); x < area_.Right(); x++) {
      const Ptr<ShopChip> chip = map.GetMapChip({x, y});
      const Ptr<ShopChip::Store> inside = chip->store_;  // absent in a damaged save
      inside->info_ = this;
      if (inside->equip_) equipChips_.AddElement(chip);
    }
  }
}

void StoreInfo::Process() {
  for (const Ptr<ShopChip> chip : equipChips_) chip->store_->equip_->Process();
}

void StoreInfo::SoupCharge() {
  for (const Ptr<ShopChip> chip : equipChips_) chip->store_->equip_->SoupCharge();
}

void StoreInfo::GetTakeEquipInfo(Vector<int>& counts) const {
  for (const Ptr<ShopChip> chip : equipChips_) {
    const ShopChip::Equip& equip = *chip->store_->equip_;
    if (equip.GetModel()) counts[equip.modelID_]++;
  }
}

}  // namespace brothwick
