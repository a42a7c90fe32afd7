#pragma once

#include "game/map/ShopChip.h"
#include "game/map/ZSortList.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class HumanClerk;
class RamenTicket;

namespace data {
class StoreEquip;
}

// An appliance in the kitchen of a shop, or the empty place for one. Clerks claim it, put bowls and
// noodles into its places and take them out. Sheets are those of the pack of appliances.
class ShopChip::Equip {
 public:
  // A pot on a stove, a basket in a boiler, or room for a bowl on a work top.
  class Obj : public MapFigure {
   public:
    Obj() = default;  // to be loaded
    Obj(const Equip& parent, int seb) : parent_(&parent), seb_(seb) {}

    void Process();
    void Draw(Graphics& g, int x, int y) override;

    bool IsFree() const { return !ticket_; }
    bool IsBoiled() const;    // noodles that have to come out
    bool IsComplete() const;  // a bowl that can go to its guest

    // A bowl stands on a work top because of its order, or because a clerk has set it out.
    enum BowlStep : int { BOWL_AS_ORDERED, BOWL_SET_OUT, BOWL_IN_HAND };

    Ptr<const Equip> parent_;
    int seb_ = -1;
    int frame_ = 0;
    BowlStep step_ = BOWL_AS_ORDERED;
    int count_ = 0, countMax_ = 0;  // pots: servings; baskets: ticks, from 0 again once boiled
    Ref<RamenTicket> ticket_;
    int soupColor_ = -1;  // in a bowl without noodles

    template <class Archive>
    void Fields(Archive& ar) {
      ar(frame_, seb_, step_, count_, countMax_, soupColor_);
    }

   private:
    void DrawPot(Graphics& g, int x, int y) const;
    void DrawBasket(Graphics& g, int x, int y) const;
    void DrawBowl(Graphics& g, int x, int y) const;
  };

  Equip() = default;  // to be loaded
  Equip(int modelID, int dir, ShopChip& parent);
  Vector<Ref<RamenTicket>> TakeOrders();  // that are cooked here, or in the hands of who does it
  void Rebuild(int modelID);              // another appliance takes its place
  void Dispose();  // sends away who works here and the guests whose bowls lie here

  Ptr<const data::StoreEquip> GetModel() const;
  int GetModelType() const;  // a StoreEquip::Type, -1 for an empty place
  // Whether a layer of its sheet is none of its own, but a place for a pot, a basket or a bowl.
  static bool IsPlace(const Sprite& layer) { return layer.texId >= 0 && layer.texId < kFront; }
  void Process();     // every tick
  void SoupCharge();  // fills the pots

  Ptr<HumanClerk> GetUseClerk();  // who has claimed it; forgets him when he no longer works here
  void SetUseClerk(Ptr<HumanClerk> clerk);  // unless somebody else has
  bool Available() { return GetModel() && !GetUseClerk(); }

  bool HasSoup() const;            // in any of its pots
  int GetEmptyNoodlesNum() const;  // places without an order
  bool AddNoodlesCheck() const;    // it boils noodles and has room
  void AddNoodles(const Ref<RamenTicket>& ticket, const HumanClerk& clerk);

  Ptr<ShopChip> parentChip_;
  int modelID_ = -1;  // a row of StoreEquip
  int seb_ = -1;
  int frame_ = 0;
  int dir_ = 0;  // 1 or 2: of the wall behind
  bool isSwitchedOn_ = false;
  Vector<Obj> objects_;
  int useClerk_ = -1;  // his number
  int emptyBowl_ = 0;  // bowls to be washed here

  template <class Archive>
  void Fields(Archive& ar) {
    ar(modelID_, seb_, frame_, dir_, isSwitchedOn_);
    ar.List(objects_);
    ar(useClerk_, emptyBowl_);
  }

 private:
  void Init();

  static constexpr int kFront = 406;  // pictures from here on belong to the appliance itself
};

}  // namespace brothwick
