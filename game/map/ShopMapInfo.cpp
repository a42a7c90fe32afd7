/*
 * Derives everything that depends on the cells: walls, lists of buildings, places to appear,
 * routes, and the effects of buildings on each other and on shops. UpdateBuildParam drives it. It
 * lets UpdateCells rebuild the lists, empties the old effects, spreads them anew and reports what
 * changed. The getters at the end read those results, so they are right only after such an update.
 */
#include "game/data/ChipModel.h"
#include "game/map/MapGeometry.h"
#include "game/map/ShopChipStore.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/People.h"

// What follows from the cells of a map, worked out anew whenever they change.

namespace brothwick {

using data::ChipModel;

namespace {

// A building may reach a large shop or neighbour through several cells but counts for it once.
void AddOnce(Vector<Ptr<ShopBuild>>& list, ShopBuild& building) {
  if (!list.Contains(&building)) list.AddElement(&building);
}

}  // namespace

void ShopMap::UpdataMapInfo() { UpdateBuildParam(); }

// Returns the buildings and own shops whose popularity changed, with the differences. The old
// values have to be noted before the effects are spread and the parameters worked out again. Rival
// stores are left out.
Vector<ShopMap::ParamChange> ShopMap::UpdateBuildParam() {
  UpdateCells();
  Vector<ParamChange> before;
  for (const Ptr<ShopBuild>& building : builds_) {
    before.AddElement({.building = building, .popular = building->popular_});
    building->effect_.RemoveAllElements();
  }
  for (const Ref<StoreInfo>& store : stores_) {
    if (store->IsEnemyStore()) continue;
    before.AddElement({.store = store.get(),
                       .popular = store->effectPopular_,
                       .charisma = store->effectCharisma_});
    store->ResetEffect();
  }
  // Every effect is spread before the first UpdateParam below, so no building or shop is worked
  // out from a half-filled list.
  for (const Ptr<ShopBuild>& building : builds_) SpreadEffect(*building);

  Vector<ParamChange> changes;
  // Each entry is a copy that holds the old values and is turned into the difference: 12 before
  // and 15 after gives 3.
  for (ParamChange change : before) {
    if (change.building) {
      change.building->UpdateParam();
      change.popular = change.building->popular_ - change.popular;
    } else {
      change.store->UpdateParam();
      change.popular = change.store->effectPopular_ - change.popular;
      change.charisma = change.store->effectCharisma_ - change.charisma;
    }
    // A shop of which only the charisma changed is not reported.
    if (change.popular != 0) changes.AddElement(change);
  }
  return changes;
}

// The order matters: HasToStayFree reads the walls that AdjustWall sets, and the lists are emptied
// before the loop fills them again.
void ShopMap::UpdateCells() {
  changes_++;
  for (const Ref<StoreInfo>& store : stores_) store->AdjustFloor();
  AdjustWall();
  builds_ = buildPos_ = entrance_ = {};
  noRoadTime_ = NO_ROAD_SHOW_TIME;
  for (ShopChip& chip : mapchips_) {
    chip.noBuild_ = !chip.IsCovered() && HasToStayFree(chip);
    // Only the uncovered cell that owns a building enters it, so none is listed twice.
    if (!chip.ownBuilding_ || chip.IsCovered()) continue;
    ShopBuild& building = *chip.ownBuilding_;
    // A building still under construction is not checked for a road and counts as having one.
    building.noRoad_ = building.build_ && CheckCircleRoad(building);
    (building.build_ ? builds_ : buildPos_).AddElement(&building);
    // Entrances are listed here whether finished or not, in addition to the list above.
    if (building.IsEntrance()) entrance_.AddElement(&building);
  }
  FindAppearPos();
  route_.Pack(*this);
  People::GetInstance().MakeRoom(*this);
  // Comes last, so that until here wasBlocked_ still tells how the cell was at the previous
  // update.
  for (ShopChip& chip : mapchips_) chip.wasBlocked_ = chip.IsBlocked();
}

// Walls and entrances want room before them.
bool ShopMap::HasToStayFree(const ShopChip& chip) const {
  if (chip.store_ && !chip.store_->HasFloor()) return true;
  for (int dir = 0; dir < 4; dir++) {
    const Ptr<const ShopChip> next = GetMapChip(chip.cell_ + MapGeometry::DIRECT1[dir]);
    if (!next) continue;
    // The wall must be on the far side of the neighbour: one to the right (1) counts only if its
    // own wall is on the right. Corners have number 4 and match no direction.
    if (next->wallSeb_ == dir) return true;
    // Only the parent cell of a building knows its angle, so a neighbour that belongs to one is
    // traced back to it.
    const Ptr<const ShopChip> owner = next->building_ ? next->building_->parentChip_ : next;
    if (owner->IsEntranceChip() && owner->angle_ == dir) return true;
  }
  return false;
}

// True if people visit the building but no free cell touches it. One neighbour without building,
// shop or queue floor is enough for a road; cells beyond the edge of the map do not help.
bool ShopMap::CheckCircleRoad(const ShopBuild& building) const {
  if (!building.GetModel().IsVisitChip()) return false;
  const Rect& area = building.area_;
  for (int y = area.Top(); y < area.Bottom(); y++) {
    for (int x = area.Left(); x < area.Right(); x++) {
      for (const Point step : MapGeometry::DIRECT1) {
        const Ptr<const ShopChip> next = GetMapChip(Point{x, y} + step);
        if (next && !next->building_ && !next->store_ && !next->waitFloor_) return false;
      }
    }
  }
  return true;
}

// Collects each unbroken run of street cells along an edge as a list of its own. Street at cells 2
// to 4 and 7 to 8 gives two lists. GetAppearPos draws a list first and then a cell in it, so a
// narrow street is chosen as often as a wide one.
void ShopMap::FindAppearPos() {
  const int right = size_.Width - 1, bottom = size_.Height - 1;
  const struct {
    Point start, step;
    int length;
  } edges[] = {{{0, 0}, {0, 1}, size_.Height},
               {{0, 0}, {1, 0}, size_.Width},
               {{right, 0}, {0, 1}, size_.Height},
               {{0, bottom}, {1, 0}, size_.Width}};
  appearPos_.RemoveAllElements();
  for (const auto& edge : edges) {
    bool isRun = false;
    for (int i = 0; i < edge.length; i++) {
      const Point cell = edge.start + edge.step * i;
      const ShopChip& chip = *GetMapChip(cell);
      const bool wasRun = isRun;
      isRun = !chip.store_ && !chip.waitFloor_ &&
              chip.GetModel().type_ == ChipModel::TYPE_SHOP_OUT_FLOOR;
      if (!isRun) continue;
      if (!wasRun) appearPos_.AddElement({});
      appearPos_.LastElement().AddElement(cell);
    }
  }
}

// A building larger than its last cell also pleases itself.
void ShopMap::SpreadEffect(ShopBuild& source) {
  if (source.noRoad_ || source.IsEntrance()) return;
  for (const Point cell : ShopBuild::GetReach(source.GetModel(), source.parentChip_->cell_)) {
    const Ptr<ShopChip> chip = GetMapChip(cell);
    if (!chip || chip == source.parentChip_) continue;
    if (chip->store_ && !chip->store_->info_->IsEnemyStore()) {
      AddOnce(chip->store_->info_->effectChips_, source);
    } else if (const Ptr<ShopBuild> target = chip->building_) {
      // Only finished buildings with a road gain from their neighbours, just as only those give
      // anything.
      if (target->build_ && !target->noRoad_ && !target->IsEntrance()) {
        AddOnce(target->effect_, source);
      }
    }
  }
}

int ShopMap::GetBuildPopular() const {
  int sum = 0;
  for (const Ptr<ShopBuild>& building : builds_) {
    if (!building->IsEntrance()) sum += building->popular_;
  }
  return sum;
}

int ShopMap::GetAllParamRate(Draw by) const {
  int sum = 0, count = 0;
  for (const Ref<StoreInfo>& store : stores_) {
    if (store->IsEnemyStore()) continue;
    sum += store->GetStoreParam(by == Draw::Popular ? STORE_PARAM_POPULAR : STORE_PARAM_CHARISMA);
    count++;
  }
  // The mean is rounded down and is 0 without own shops. Shops with 10 and 15 give 12; for
  // popularity, buildings worth 30 make it 42.
  const int stores = count > 0 ? sum / count : 0;
  return by == Draw::Popular ? GetBuildPopular() + stores : stores;
}

Vector<Ptr<StoreInfo>> ShopMap::GetEnableStores() const {
  Vector<Ptr<StoreInfo>> stores;
  for (const Ref<StoreInfo>& store : stores_) {
    if (store->IsStopAt()) stores.AddElement(store.get());
  }
  return stores;
}

Vector<Ptr<ShopBuild>> ShopMap::GetBuildChip(int buildType) const {
  Vector<Ptr<ShopBuild>> found;
  for (const Ptr<ShopBuild>& building : builds_) {
    const ChipModel& model = building->GetModel();
    if (!building->noRoad_ && model.type_ == ChipModel::TYPE_BUILD &&
        model.buildType_ == buildType) {
      found.AddElement(building);
    }
  }
  return found;
}

}  // namespace brothwick
