#pragma once

#include <memory>

#include "runtime/compat/Ref.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class ShopBuild;

namespace data {
class ChipModel;
}

// A cell of a map: the ground, and what stands there: a building, a part of a shop, or the floor on
// which its guests queue.
class ShopChip {
 public:
  enum BaseType : int {
    BASE_TYPE_NONE,
    BASE_TYPE_SHOP_IN,  // for shops and buildings
    BASE_TYPE_SHOP_OUT_ROAD,
    BASE_TYPE_CAR_ROAD,
    BASE_TYPE_ENEMY_AREA  // for rivals
  };
  class Equip;      // see ShopChipEquip.h
  class Store;      // see ShopChipStore.h
  class WaitFloor;  // see WaitFloor.h

  ShopChip();
  ~ShopChip();

  bool IsCovered() const;  // until its area is opened
  // That is seen: the ground, its cover, or the building that stands there.
  const data::ChipModel& GetModel() const;
  bool IsEntranceChip() const;
  bool IsWall() const { return wallSeb_ != -1; }

  bool IsBlocked() const;        // by a wall, a shop or a building: nobody walks over it
  bool CheckBuild() const;       // it is free floor, and doesn't have to stay so
  bool CheckBuildFloor() const;  // the player can lay another floor

  Point cell_;                       // column and row
  int modelID_ = -1, coverID_ = -1;  // rows of ChipModel
  int areaIndex_ = -1;               // a row of HideArea
  BaseType baseType_ = BASE_TYPE_NONE;
  int8_t angle_ = 1;     // the direction in which ground or building face
  int frame_ = 0;        // of an entrance, as far as it is open
  int floorIndex_ = -1;  // a row of ChipModel: the ground below a building
  Ptr<ShopBuild> building_;
  std::unique_ptr<ShopBuild> ownBuilding_;  // of which this is the last cell
  std::unique_ptr<Store> store_;
  std::unique_ptr<WaitFloor> waitFloor_;

  // The map works these out from its cells.
  int wallSeb_ = -1, wallFrame_ = 0;  // of the lane; -1 for no wall
  bool noBuild_ = false;              // has to stay free
  bool wasBlocked_ = false;           // when the map was last worked out

  template <class Archive>
  void Fields(Archive& ar) {
    ar(modelID_, coverID_, frame_, areaIndex_, baseType_, angle_, floorIndex_, ownBuilding_,
       store_);
  }
};

}  // namespace brothwick
