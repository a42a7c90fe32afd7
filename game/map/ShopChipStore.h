#pragma once

#include "game/data/StoreDataManager.h"
#include "game/map/ShopChipEquip.h"

namespace brothwick {

class StoreInfo;

// A cell of a shop: its floor, the walls around it, and what stands there.
class ShopChip::Store {
 public:
  struct Chair {
    Point place_;  // on the map, of its feet

    template <class Archive>
    void Fields(Archive& ar) {
      ar(place_.X, place_.Y);
    }
  };

  Store() = default;  // to be loaded
  Store(const data::StoreDataManager::StoreObj& plan, Point cell);

  bool HasFloor() const { return floorType_ != data::StoreParts::TYPE_NONE; }

  Ptr<const StoreInfo> info_;  // the shop
  data::StoreParts::Type floorType_ = data::StoreParts::TYPE_NONE;
  data::StoreParts::Type objType_ = data::StoreParts::TYPE_NONE;
  int objFrame_ = 0;
  int wallFrame_ = -1;  // -1 without any
  std::unique_ptr<Equip> equip_;
  Vector<Chair> chair_;  // at a counter

  template <class Archive>
  void Fields(Archive& ar) {
    ar(floorType_, objType_, objFrame_, wallFrame_, equip_);
    ar.List(chair_);
  }
};

}  // namespace brothwick
