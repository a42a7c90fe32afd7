#pragma once

#include <memory>

#include "runtime/compat/Ref.h"
#include "runtime/math/Rect.h"

namespace brothwick {

namespace data {
class ChipModel;
}

// A cell of a map: the ground, and the part of a shop that stands there.
class ShopChip {
 public:
  enum BaseType : int {
    BASE_TYPE_NONE,
    BASE_TYPE_SHOP_IN,  // for shops and buildings
    BASE_TYPE_SHOP_OUT_ROAD,
    BASE_TYPE_CAR_ROAD,
    BASE_TYPE_ENEMY_AREA  // for rivals
  };
  class Equip;  // see ShopChipEquip.h
  class Store;  // see ShopChipStore.h

  ShopChip();
  ~ShopChip();

  bool IsCovered() const;                   // until its area is opened
  const data::ChipModel& GetModel() const;  // that is seen: the ground or its cover

  Point cell_;                       // column and row
  int modelID_ = -1, coverID_ = -1;  // rows of ChipModel
  int areaIndex_ = -1;               // a row of HideArea
  BaseType baseType_ = BASE_TYPE_NONE;
  int8_t angle_ = 1;  // the direction in which the ground faces
  std::unique_ptr<Store> store_;

  template <class Archive>
  void Fields(Archive& ar) {
    ar(modelID_, coverID_, areaIndex_, baseType_, angle_, store_);
  }
};

}  // namespace brothwick
