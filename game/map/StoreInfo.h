#pragma once

#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class ShopChip;
class ShopMap;

namespace data {
class StoreData;
}

// A ramen shop on a map. It covers a rectangle of cells, which belong to the map and say what
// stands where.
class StoreInfo {
 public:
  StoreInfo() = default;  // to be loaded
  // Builds a shop after the plan of its kind, from the first cell on.
  StoreInfo(ShopMap& map, Point parent, const data::StoreData& data);

  void FindChips(ShopMap& map);  // after loading

  void Process();                                    // every tick
  void SoupCharge();                                 // fills all pots
  void GetTakeEquipInfo(Vector<int>& counts) const;  // counts its appliances, by rows of StoreEquip

  Rect area_;           // in cells
  Array<int> pattern_;  // a part for each StorePatternPart
  Vector<Ptr<ShopChip>> equipChips_;

  template <class Archive>
  void Fields(Archive& ar) {
    ar(area_.X, area_.Y, pattern_, area_.Width, area_.Height);
  }
};

}  // namespace brothwick
