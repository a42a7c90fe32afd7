#include "game/map/StepCosts.h"

#include "game/data/ChipModel.h"
#include "game/data/DataTables.h"
#include "game/map/MapGeometry.h"
#include "game/map/ShopChipStore.h"
#include "game/map/WaitFloor.h"

namespace brothwick {
namespace {

using data::ChipModel;
using data::StoreParts;

constexpr int kClosed = -1;
enum Factor : int {
  EASY = 1,
  SLOW = 2,
  OVER_COUNTER = 11,
  OVER_ROAD = 21,
  INTO_BUILDING = 3001  // more than any way round, though the search heads for the goal
};
constexpr int kWithoutFloor = 10;

// What somebody walks on: a part of a shop, its queue floor, or else whatever the cell shows.
struct Ground {
  explicit Ground(const ShopChip& chip) {
    if (chip.IsCovered()) {
      model = &chip.GetModel();
    } else if (chip.waitFloor_) {
      waitFloor = chip.waitFloor_;
    } else if (chip.store_) {
      store = chip.store_;
    } else {
      model = &chip.GetModel();
    }
  }

  bool IsModel(std::initializer_list<ChipModel::Type> types) const {
    return model && std::ranges::count(types, model->type_) > 0;
  }

  Ptr<const ChipModel> model;
  Ptr<const ShopChip::WaitFloor> waitFloor;
  Ptr<const ShopChip::Store> store;
};

// Frames 0 to 3 close one side, 4 to 7 the one before that and the next.
bool HasWall(const ShopChip::Store& store, int dir) {
  const int frame = store.wallFrame_;
  return frame < 4 ? frame == dir : frame - 4 == dir || (frame - 4 + 3) % 4 == dir;
}

// Appliances are used from the front. Their backs are to the walls behind them.
bool IsBehindEquip(const ShopChip::Store& store, int dir) {
  if (!store.equip_ || !store.equip_->GetModel()) return false;
  return dir == (store.equip_->dir_ == 2 ? 0 : 3);
}

bool CanLeaveStore(const ShopChip::Store& store, int dir) {
  if (HasWall(store, dir)) return false;
  if (store.objType_ == StoreParts::TYPE_COUNTER) {
    const int frame = store.objFrame_;
    if (frame >= 4) return dir == frame - 4 || dir == (frame - 1) % 4;
    if (dir != frame) return false;
  }
  if (store.objType_ == StoreParts::TYPE_TICKET && dir == store.GetPartsDir()) return false;
  return !IsBehindEquip(store, dir);
}

bool CanLeave(const Ground& ground, int dir) {
  if (ground.waitFloor) return !ground.waitFloor->IsClosed(dir);
  return !ground.store || CanLeaveStore(*ground.store, dir);
}

int GetFactor(const ChipModel& to, const Ground& from, int dir) {
  switch (to.type_) {
    case ChipModel::TYPE_SHOP_OUT_FLOOR:
      return from.IsModel({ChipModel::TYPE_SHOP_OUT_FLOOR, ChipModel::TYPE_SIDE_WALK,
                           ChipModel::TYPE_ENTRANCE})
                 ? EASY
                 : kClosed;
    case ChipModel::TYPE_SHOP_IN_FLOOR:
      if (from.waitFloor && from.waitFloor->HasRail(dir)) return kClosed;
      return to.floorEffect_ > 0 ? EASY : SLOW;
    case ChipModel::TYPE_ROAD:
      return from.IsModel({ChipModel::TYPE_ROAD, ChipModel::TYPE_SIDE_WALK}) ? OVER_ROAD : kClosed;
    case ChipModel::TYPE_SIDE_WALK:
    case ChipModel::TYPE_ENTRANCE: return EASY;
    case ChipModel::TYPE_BUILD: return INTO_BUILDING;
    default: return kClosed;
  }
}

int GetFactor(const ShopChip::Store& to, int dir) {
  if (HasWall(to, MapGeometry::GetOpposite(dir))) return kClosed;
  if (to.objType_ == StoreParts::TYPE_TICKET && dir == to.GetPartsDir()) return kClosed;
  if (IsBehindEquip(to, MapGeometry::GetOpposite(dir))) return kClosed;
  return (to.objType_ == StoreParts::TYPE_COUNTER ? OVER_COUNTER : EASY) +
         (to.HasFloor() ? 0 : kWithoutFloor);
}

int GetFactor(const ShopChip::WaitFloor& to, int dir) {
  return to.IsClosed(MapGeometry::GetOpposite(dir)) ? kClosed : EASY;
}

}  // namespace

// The front row of a shop has no floor of its own. Whoever steps from there onto the pavement walks
// on the pavement below it, also when he goes on to look at the sides that are left.
std::array<int16_t, 4> GetStepCosts(const ShopMap& map, const ShopChip& chip) {
  std::array<int16_t, 4> costs;
  costs.fill(kClosed);
  if (chip.IsWall()) return costs;
  Ground from(chip);
  for (int dir = 0; dir < 4; dir++) {
    const Ptr<const ShopChip> next = map.GetMapChip(chip.cell_ + MapGeometry::DIRECT1[dir]);
    if (!next || next->IsWall() || !CanLeave(from, dir)) continue;
    const Ground to(*next);
    if (to.IsModel({ChipModel::TYPE_SHOP_OUT_FLOOR}) && from.store && !from.store->HasFloor()) {
      from.store = nullptr;
      from.model = DataTables::GetInstance().chipModelList_[chip.modelID_];
    }
    const int factor = to.model   ? GetFactor(*to.model, from, dir)
                       : to.store ? GetFactor(*to.store, dir)
                                  : GetFactor(*to.waitFloor, dir);
    if (factor != kClosed) costs[dir] = static_cast<int16_t>(factor * ONE_STEP_COST);
  }
  return costs;
}

}  // namespace brothwick
