#pragma once

#include "game/map/ShopChip.h"
#include "game/map/ZSortList.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

namespace data {
class StoreEquip;
}

// An appliance in the kitchen of a shop, or the empty place for one. Sheets are those of the pack
// of appliances.
class ShopChip::Equip {
 public:
  // A pot of soup on a stove.
  class Obj : public MapFigure {
   public:
    Obj() = default;
    Obj(int seb, int countMax) : seb_(seb), countMax_(countMax) {}

    void Process();
    void Draw(Graphics& g, int x, int y) override;

    int seb_ = -1;
    int frame_ = 0;
    int count_ = 0, countMax_ = 0;  // servings

    template <class Archive>
    void Fields(Archive& ar) {
      ar(frame_, seb_, count_, countMax_);
    }
  };

  Equip() = default;  // to be loaded
  Equip(int modelID, int dir);

  Ptr<const data::StoreEquip> GetModel() const;
  // Whether a layer of its sheet is none of its own, but a place for a pot, a basket or a bowl.
  static bool IsPlace(const Sprite& layer) { return layer.texId >= 0 && layer.texId < kFront; }
  void Process();     // every tick
  void SoupCharge();  // fills the pots

  int modelID_ = -1;  // a row of StoreEquip
  int seb_ = -1;
  int dir_ = 0;  // 1 or 2: of the wall behind
  Vector<Obj> objects_;

  template <class Archive>
  void Fields(Archive& ar) {
    ar(modelID_, seb_, dir_);
    ar.List(objects_);
  }

 private:
  static constexpr int kFront = 406;  // pictures from here on belong to the appliance itself
};

}  // namespace brothwick
