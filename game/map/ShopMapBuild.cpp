/*
 * Decides where buildings, entrances and shops may stand, and puts them on the map or takes them
 * off again. The checks for buildings and shops ask two things: whether each cell of the area is
 * free, and whether as many branches as before can be reached from the entrances. The methods that
 * change the map write straight into the cells and stores_ without repeating those checks, so a
 * caller asks first. They do not renew what is worked out from the cells either.
 */
#include "framework/text/Language.h"
#include "game/data/ChipModel.h"
#include "game/data/ClerkModel.h"
#include "game/data/DataTables.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/StoreData.h"
#include "game/drawing/LibMath.h"
#include "game/map/MapEffects.h"
#include "game/map/MapGeometry.h"
#include "game/map/RivalSite.h"
#include "game/map/ShopChain.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/WaitFloor.h"
#include "game/map/people/HumanClerk.h"
#include "game/map/people/HumanCustomer.h"

// What can be built where, and how it comes and goes.

namespace brothwick {

using data::ChipModel;
using data::StoreData;

namespace {

// Whether all cells of an area are on the map and pass the test.
template <class Test>
bool AreAll(const ShopMap& map, const Rect& area, Test test) {
  // Bottom and Right are the first row and column outside the area. One cell beside the map is
  // enough to fail, and an area without cells passes.
  for (int y = area.Top(); y < area.Bottom(); y++) {
    for (int x = area.Left(); x < area.Right(); x++) {
      const Ptr<const ShopChip> chip = map.GetMapChip({x, y});
      if (!chip || !test(*chip)) return false;
    }
  }
  return true;
}

bool IsFree(const ShopMap& map, const Rect& area) {
  return AreAll(map, area, [](const ShopChip& chip) { return chip.CheckBuild(); });
}

// Goes with swapping width and height: in a turned shop the place (3, 1) becomes (1, 3).
Point Turn(Point place) { return {place.Y, place.X}; }

// The counter is kept modulo 1000 while the names run from 1 to 1000: after 999 comes 1000, stored
// as 0, and then 1 again.
constexpr int kBranchNumbers = 1000;

// Takes the worker models whose firstFind_ is set, without those of the speed type. Cooks get the
// kitchen as their main task, all others the service.
void SendWorkers(StoreInfo& branch) {
  using data::ClerkModel;
  for (const auto& model : DataTables::GetInstance().clerkList_) {
    if (model->firstFind_ != Lib::YES || !model->IsWorker()) continue;
    if (model->workerType_ == ClerkModel::WORK_TYPE_SPEED) continue;
    const bool isCook = model->workerType_ == ClerkModel::WORK_TYPE_COOK;
    branch.AddClerk(model->clerk_).mainCategory_ =
        isCook ? HumanClerk::MAIN_CATEGORY_COOKING : HumanClerk::MAIN_CATEGORY_SERVICE;
  }
}

}  // namespace

bool ShopMap::CheckBuild(const ChipModel& model, Point cell, int angle) const {
  const Rect area = ShopBuild::GetArea(model, cell, angle);
  // The free cells are tested first because ShutsIn searches the whole map twice.
  return IsFree(*this, area) && !ShutsIn(area);
}

// Those to whose line guests find a way from an entrance while some cells are blocked.
int ShopMap::CountOpenBranches(const Rect& blocked) const {
  // One mark for each cell, row by row like mapchips_. It keeps a cell from being put into the
  // list twice, so the search comes to an end.
  std::vector<bool> isReached(mapchips_.Length());
  Vector<Point> reached;
  const auto reach = [&](Point cell) {
    const Ptr<const ShopChip> chip = GetMapChip(cell);
    if (!chip || chip->IsBlocked() || chip->IsCovered() || chip->waitFloor_) return;
    // An element of vector<bool> comes as a proxy, so setting mark below writes into isReached
    // although it looks like a copy. The test for a missing chip has to come before, since a cell
    // beside the map would give a wrong index.
    auto mark = isReached[cell.Y * size_.Width + cell.X];
    if (mark || blocked.Contains(cell)) return;
    mark = true;
    reached.AddElement(cell);
  };
  for (const Ptr<ShopBuild>& entrance : entrance_) reach(entrance->parentChip_->cell_);
  // The list grows while it is walked through, so it is read by index and its size is asked anew
  // each time.
  for (int i = 0; i < reached.Size(); i++) {
    for (const Point step : MapGeometry::DIRECT1) reach(reached[i] + step);
  }
  return static_cast<int>(std::ranges::count_if(stores_, [&](const Ref<StoreInfo>& store) {
    // One line end in reach is enough for a branch to count. Ends beside the map are dropped
    // before the index is worked out.
    return !store->IsEnemyStore() && std::ranges::any_of(store->GetLineEnds(), [&](Point cell) {
      return GetMapChip(cell) && isReached[cell.Y * size_.Width + cell.X];
    });
  }));
}

bool ShopMap::ShutsIn(const Rect& area) const {
  // Only a loss counts. When 3 of 4 branches can be reached now, an area that leaves 3 is allowed
  // and one that leaves 2 is not; the fourth does not stand in the way of building.
  return CountOpenBranches(area) < CountOpenBranches({});
}

// An entrance takes the place of a wall, and needs another piece of it on each side.
Vector<Point> ShopMap::GetEntranceBuildPos(int angle) const {
  // Quarter turns from the entrance's own direction, wrapped round: angle 3 with 3 turns gives
  // entry 2.
  const auto step = [&](int turns) { return MapGeometry::DIRECT1[(angle + turns) % 4]; };
  const auto goesOn = [&](Point cell) { return !GetMapChip(cell) || IsInside(cell); };
  const auto isFree = [&](Point cell) {
    const Ptr<const ShopChip> chip = GetMapChip(cell);
    return !chip || (!chip->building_ && !chip->store_);
  };
  // The edge of the map counts as outside, the shop's floor never does, and a covered cell only
  // when its model is an outdoor floor.
  const auto isOutside = [&](Point cell) {
    const Ptr<const ShopChip> chip = GetMapChip(cell);
    if (!chip) return true;
    if (chip->baseType_ == ShopChip::BASE_TYPE_SHOP_IN) return false;
    return !chip->IsCovered() || chip->GetModel().type_ == ChipModel::TYPE_SHOP_OUT_FLOOR;
  };
  // With angle 1 an entrance at (5, 8) also takes (5, 7), and (5, 6) has to be inside as the next
  // piece of wall. With angle 2 these are (4, 8) and (3, 8).
  const Point back = angle % 2 == 1 ? Point{0, -1} : Point{-1, 0};  // to its other cell
  Vector<Point> places;
  for (const ShopChip& chip : mapchips_) {
    const Point cell = chip.cell_;
    if (IsInside(cell) && isFree(cell) && goesOn(cell + step(1)) && goesOn(cell + step(3)) &&
        isFree(cell + back) && IsInside(cell + back * 2) && isOutside(cell + step(0))) {
      places.AddElement(cell);
    }
  }
  return places;
}

// Its guests need room to queue, too.
bool ShopMap::StoreAddCheck(const StoreData& kind, Point parent, bool isTurned) const {
  Rect area{parent.X, parent.Y, kind.width_, kind.height_};
  Point machine = kind.GetModel()->GetTicketMachinePos();
  if (isTurned) {
    std::swap(area.Width, area.Height);
    machine = Turn(machine);
  }
  // The queue starts beside the ticket machine, so at least one free cell must touch the machine
  // outside the shop's own area.
  return IsFree(*this, area) && !ShutsIn(area) && !GetQueueStart(area, parent + machine).IsEmpty();
}

Vector<Point> ShopMap::GetSetWaitFloorList(const StoreInfo& store) const {
  // A queue grows from its last cell, or from the ticket machine while it has none.
  const Ptr<const ShopChip> last =
      store.waitFloors_.IsEmpty() ? store.GetTicketChip() : store.waitFloors_.LastElement();
  return GetQueueStart(store.area_, last->cell_);
}

Vector<Point> ShopMap::GetQueueStart(const Rect& store, Point from) const {
  Vector<Point> places;
  for (const Point step : MapGeometry::DIRECT1) {
    const Ptr<const ShopChip> chip = GetMapChip(from + step);
    // The shop's area is left out explicitly, because during StoreAddCheck the shop is not on the
    // map yet and its cells still look free.
    if (chip && chip->CheckBuild() && !store.Contains(chip->cell_)) places.AddElement(chip->cell_);
  }
  return places;
}

void ShopMap::SetWaitFloorNobuild(Ptr<const StoreInfo> growing) {
  for (const Ref<StoreInfo>& store : stores_) {
    // Without a growing shop the first test skips nobody. Shops that have no queue cells yet keep
    // no room.
    if (store.get() == growing.get() || store->waitFloors_.IsEmpty()) continue;
    for (const Point cell : store->GetLineEnds()) {
      if (const Ptr<ShopChip> next = GetMapChip(cell); next && next->CheckBuild()) {
        next->noBuild_ = true;
      }
    }
  }
}

bool ShopMap::IsRoadside(Point cell) const {
  const Ptr<const ShopChip> chip = GetMapChip(cell);
  return chip && chip->baseType_ == ShopChip::BASE_TYPE_SHOP_OUT_ROAD;
}

Vector<Point> ShopMap::GetEnemyApperPos() const {
  Vector<Point> places;
  for (const ShopChip& chip : mapchips_) {
    if (chip.baseType_ != ShopChip::BASE_TYPE_ENEMY_AREA || chip.IsCovered() || chip.store_) {
      continue;
    }
    // Only the neighbours to the left and right in the row are asked; a road above or below does
    // not make a plot.
    if (IsRoadside(chip.cell_ - Point{1, 0}) || IsRoadside(chip.cell_ + Point{1, 0})) {
      places.AddElement(chip.cell_);
    }
  }
  return places;
}

// Paths between the plots stay open.
bool ShopMap::CheckApperEnemyStore(const RivalSite& site) const {
  return AreAll(*this, site.GetArea(), [&](const ShopChip& chip) {
    const bool isForRivals =
        chip.baseType_ == ShopChip::BASE_TYPE_ENEMY_AREA || IsRoadside(chip.cell_);
    // A rival may cover pavement as well as plots, but one cell of other ground, or one already
    // taken, refuses the whole site.
    return isForRivals && !chip.store_ && !chip.IsCovered();
  });
}

void ShopMap::Build(Point cell, int modelID, int angle, ShopBuild::Stage stage) {
  ChipModel& model = *DataTables::GetInstance().chipModelList_[modelID];
  model.new_ = Lib::NO;
  // Clears the whole building that covers this cell, even if it belongs to another cell. It has to
  // come before the new model and angle are set, since it resets both.
  Destruct(cell);
  ShopChip& chip = *GetMapChip(cell);
  chip.modelID_ = modelID;
  chip.angle_ = static_cast<int8_t>(angle);
  // An indoor floor is just the cell's model and gets no ShopBuild, so Destruct finds nothing to
  // remove there.
  if (model.type_ == ChipModel::TYPE_SHOP_IN_FLOOR) return;
  chip.ownBuilding_ = std::make_unique<ShopBuild>(modelID, stage);
  CoverArea(chip);
}

// Its guests leave, and the floor of the lane comes to light again.
void ShopMap::Destruct(Point cell) {
  const Ptr<ShopBuild> building = GetMapChip(cell)->building_;
  if (!building) return;
  while (building->line_.IsVisited()) building->line_.GetGuests().LastElement()->ForgetBuild();
  // Any cell of the building will do as the argument, since the area to clear is the building's
  // own.
  const Rect area = building->area_;
  for (int y = area.Top(); y < area.Bottom(); y++) {
    for (int x = area.Left(); x < area.Right(); x++) {
      const Ptr<ShopChip> chip = GetMapChip({x, y});
      if (!chip) continue;
      chip->building_ = nullptr;
      chip->modelID_ = chip->frame_ = 0;
      chip->angle_ = 1;
    }
  }
  // This frees the building, so it comes last, when no cell of the area points to it any more.
  building->parentChip_->ownBuilding_ = nullptr;
}

// Branches are numbered.
StoreInfo& ShopMap::BuildStore(Point parent, const StoreData& kind, bool isTurned) {
  const Ref<StoreInfo> store = MakeRef<StoreInfo>(*this, parent, kind, *kind.GetModel(), isTurned);
  if (kind.type_ == StoreData::TYPE_MUSEUM) {
    Company& company = Company::GetInstance();
    // Only branches of the museum type get a number and a name made from it.
    const int number = company.buildStoresCount_ + 1;
    store->name_ = company.saveName_ + u" " + Language::LT(u"<0>号店", number);
    company.buildStoresCount_ = number % kBranchNumbers;
  }
  stores_.AddElement(store);
  return *store;
}

StoreInfo& ShopMap::OpenBranch(StoreInfo& branch) {
  branch.GetBaseModelData().Add(-1);
  SendWorkers(branch);
  // A reference to the company's own list, so the loop sees its present state on each round and
  // ends with a full menu or an empty book.
  const Vector<Ref<RamenRecipe>>& book = Company::GetInstance().ramenRecipe_;
  while (branch.menu_.Size() < branch.GetBaseModelData().menuNum_ && !book.IsEmpty()) {
    branch.TakeFromBook(book[Lib::Random(book.Size())]);
  }
  return branch;
}

void ShopMap::OpenFirstBranch() {
  if (stores_.IsEmpty()) return;
  StoreInfo& branch = *stores_[0];
  SendWorkers(branch);
  for (const Ref<RamenRecipe>& ramen : ShopChain::GetInstance().GetMainShopInfo().menu_) {
    if (branch.menu_.Size() == branch.GetBaseModelData().menuNum_) break;
    // The main shop keeps its recipes. They are taken in menu order until the branch is full, and
    // no plan is used up, unlike in OpenBranch.
    const auto copy = MakeRef<RamenRecipe>(ramen->GetCopy());
    copy->UpdateToppingComboEffect();
    branch.AddMenu(copy);
  }
}

// Its appliances came with it and go with it, and the next one gets its number.
void ShopMap::GiveUpBranch(StoreInfo& branch) {
  // Has to happen before DestructStore, while the cells still lead to their appliances.
  for (const Ptr<ShopChip>& chip : branch.equipChips_) chip->store_->equip_->Rebuild(-1);
  DestructStore(branch);
  int& count = Company::GetInstance().buildStoresCount_;
  // Adding 999 instead of taking 1 away keeps the rest from going negative: 5 becomes 4, and 0,
  // which stands for number 1000, becomes 999.
  count = (count + kBranchNumbers - 1) % kBranchNumbers;
}

StoreInfo& ShopMap::BuildEnemyStore(const RivalSite& site) {
  const Rect area = site.GetArea();
  const Ref<StoreInfo> store =
      MakeRef<StoreInfo>(*this, Point{area.X, area.Y}, *site.kind, *site.GetPlan());
  store->isLeftPos_ = site.isRoadOnLeft;
  store->SetEnemyStore(*site.rival);
  stores_.AddElement(store);
  return *store;
}

void ShopMap::DestructStore(StoreInfo& store) {
  const int index = stores_.IndexOf(Ptr(&store));
  if (index == -1) return;
  // A sale that points to this shop is dropped, as it would otherwise outlive it.
  if (ShopChain::TakingInfo& sale = ShopChain::GetInstance().takingInfo_; sale.store == &store)
    sale = {};
  store.Dispose();
  // The list may hold the last reference, so callers read what they need from the shop before they
  // come here.
  stores_.RemoveElementAt(index);
}

void ShopMap::CloseStore(StoreInfo& store) {
  const auto cover = [&](const Vector<Ptr<ShopChip>>& chips) {
    for (const Ptr<ShopChip>& chip : chips) {
      MapEffects::GetInstance().AddDestructEffect(mode_, GetCellCenter(chip->cell_));
    }
  };
  cover(store.chips_);
  cover(store.waitFloors_);
  // Read before the shop goes. A rival leaves null, so the company gets no plan back for it.
  const Ptr<data::StoreData> kind = store.IsEnemyStore() ? nullptr : &store.GetBaseModelData();
  DestructStore(store);
  if (!kind) return;
  // Gives back the plan that OpenBranch used up.
  kind->Add(1);
  for (const int row : kind->equip_) {  // that the next one will bring again
    if (row != -1) DataTables::GetInstance().storeEquipList_[row]->Add(-1);
  }
}

Ptr<StoreInfo> ShopMap::GetStore(Point cell) {
  const Ptr<ShopChip> chip = GetMapChip(cell);
  // A cell of the queue alone gives null, just like one beside the map.
  return chip && chip->store_ ? chip->store_->info_ : nullptr;
}

}  // namespace brothwick
