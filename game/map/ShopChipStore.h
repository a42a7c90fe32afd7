#pragma once

#include <optional>

#include "game/data/StoreDataManager.h"
#include "game/map/ShopChipEquip.h"

namespace brothwick {

class StoreInfo;

// A cell of a shop: its floor, the walls around it, and what stands there.
class ShopChip::Store {
 public:
  // A bowl that somebody left on the counter.
  struct EmptyBowl {
    int ratio = 0;  // per cent that was eaten
    int soup = -1;  // its base; -1 while there is no bowl
    Point place;    // beside its cell
    int depth = 0;
    int lock = -1;  // the number of the clerk who fetches it

    template <class Archive>
    void Fields(Archive& ar) {
      ar(ratio, soup, place.X, place.Y, depth, lock);
    }
  };

  class Chair {
   public:
    // Guests hop on and off it. True when they have arrived; from the fourth of its six ticks on
    // they sit.
    enum class Hop { Rising, Sitting, Done };
    Hop Process();
    bool IsEmpty() const { return humanID_ == -1; }
    bool IsSound() const;  // after loading

    Ptr<ShopChip> parentChip_;
    int id_ = 0;   // within its counter
    Point place_;  // on the map, of its feet
    int dir_ = 0;  // in which a guest looks
    int frame_ = 0;
    Point add_;         // by which the hop has moved it
    int humanID_ = -1;  // the number of the guest for whom it is kept
    std::optional<EmptyBowl> emptyBowl_;

    template <class Archive>
    void Fields(Archive& ar) {
      ar(id_, place_.X, place_.Y, dir_, frame_, add_.X, add_.Y, humanID_, emptyBowl_);
    }
  };

  Store() = default;  // to be loaded
  Store(const data::StoreDataManager::StoreObj& plan, ShopChip& chip, StoreInfo& info);

  void LoadFinal(ShopChip& chip);  // its appliance and its seats stand in that cell

  bool HasFloor() const { return floorType_ != data::StoreParts::TYPE_NONE; }
  int GetPartsDir() const;  // in which a ticket machine faces; 0 for everything else

  Ptr<StoreInfo> info_;  // the shop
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
