/*
 * Runs a single store from its building to its end. The constructor lays a plan over the cells of
 * the map and gives each a part, then adds appliances and walls; Dispose undoes this and returns
 * staff, stock and recipes. In between, the store keeps its clerks, menu and side dishes, and
 * Process moves it on. Cells own the parts and appliances, while the store holds pointers to the
 * cells. Rival stores share the class but are treated apart in several places.
 */
#include "game/map/StoreInfo.h"

#include "framework/text/Language.h"
#include "game/company/Company.h"
#include "game/data/Bowl.h"
#include "game/data/DataTables.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/StoreData.h"
#include "game/data/StoreEquip.h"
#include "game/data/ToppingMaterial.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/SebIds.h"
#include "game/map/MapGeometry.h"
#include "game/map/ShopMap.h"
#include "game/map/WaitFloor.h"
#include "game/map/people/HumanClerk.h"
#include "game/map/people/HumanCustomer.h"
#include "game/map/people/People.h"

namespace brothwick {

StoreInfo::StoreInfo() = default;
StoreInfo::~StoreInfo() = default;

StoreInfo::StoreInfo(ShopMap& map, Point parent, const data::StoreData& kind,
                     const data::StoreDataManager::Store& plan, bool isTurned)
    : area_{parent.X, parent.Y, isTurned ? plan.GetHeight() : plan.GetWidth(),
            isTurned ? plan.GetWidth() : plan.GetHeight()},
      dataModelID_(kind.id_),
      name_(kind.name_),
      isTurned_(isTurned),
      map_(&map),
      pattern_(plan.pattern_),
      escapeMoney_(kind.escapeMoney_),
      escapeMoneyMax_(kind.escapeMoney_),
      oneDayMoneyMax_(kind.oneDayMoney_) {
  // One above the highest number in use on the map, so stores that stand together never share one,
  // though gaps are not filled.
  for (const Ref<StoreInfo>& store : map.stores_) id_ = std::max(id_, store->id_ + 1);
  // Swapping column and row undoes itself, so the same function leads from map to plan and back:
  // (3, 1) becomes (1, 3) and the reverse.
  const auto turn = [&](Point cell) { return isTurned ? Point{cell.Y, cell.X} : cell; };
  TakeChips();
  for (const Ptr<ShopChip>& chip : chips_) {
    const Point cell = turn(chip->cell_ - parent);
    chip->store_ = std::make_unique<ShopChip::Store>(plan.objs_[cell.Y][cell.X], *chip, *this);
  }
  for (int i = 0; i < plan.equip_.Size(); i++) {
    const data::StoreDataManager::Equip& place = plan.equip_[i];
    ShopChip& chip = *map.GetMapChip(parent + turn({place.x, place.y}));
    // Swapping the axes exchanges up (0) with left (3) and right (1) with down (2), which is 3
    // minus the direction.
    const int dir = isTurned ? 3 - place.direction : place.direction;
    chip.store_->equip_ = std::make_unique<Equip>(kind.equip_[i], dir, chip);
    equipChips_.AddElement(&chip);
  }
  // Walls look at the parts of neighbouring cells, so every cell must have its part by now.
  BuildWalls();
}

void StoreInfo::TakeChips() {
  for (int y = area_.Top(); y < area_.Bottom(); y++) {
    for (int x = area_.Left(); x < area_.Right(); x++) {
      chips_.AddElement(&*map_->GetMapChip({x, y}));  // throws beside the map
    }
  }
}

// They stand wherever the floor ends, but for the entrance.
void StoreInfo::BuildWalls() {
  const auto isEnd = [&](Point cell) {
    // Has to come first: a cell outside the shop may have no part to look at.
    if (!area_.Contains(cell)) return true;
    const ShopChip::Store& part = *map_->GetMapChip(cell)->store_;
    return !part.HasFloor() && part.objType_ != data::StoreParts::TYPE_ENTRANCE;
  };
  for (const Ptr<ShopChip>& chip : chips_) {
    if (!chip->store_->HasFloor()) continue;
    std::array<bool, 4> ends{};
    for (int dir = 0; dir < 4; dir++) ends[dir] = isEnd(chip->cell_ + MapGeometry::DIRECT1[dir]);
    chip->store_->wallFrame_ = data::StoreParts::GetWallFrame(ends);
  }
}

// The company's recipes go back to the front of its book, in their order.
void StoreInfo::Dispose() {
  while (!clerk_.IsEmpty()) RemoveClerk(*clerk_.LastElement());
  while (line_.IsVisited()) line_.GetGuests().LastElement()->ForgetStore();
  // Must come before the parts are dropped below, since the appliances belong to them. Those of
  // rivals never came from the stock and do not go into it.
  for (const Ptr<ShopChip>& chip : equipChips_) {
    const Equip& equip = *chip->store_->equip_;
    if (equip.GetModel() && !IsEnemyStore()) {
      DataTables::GetInstance().storeEquipList_[equip.modelID_]->Add(1);
    }
  }
  for (const Ptr<ShopChip>& chip : chips_) chip->store_ = nullptr;
  for (const Ptr<ShopChip>& floor : waitFloors_) floor->waitFloor_ = nullptr;
  chips_ = equipChips_ = waitFloors_ = {};
  while (!menu_.IsEmpty()) {
    // Holds a reference of its own, because RemoveMenu takes the recipe out of the list. Working
    // from the last to the front keeps the order: of A and B, B goes to the front first and then A
    // before it.
    const Ref<RamenRecipe> recipe = menu_.LastElement();
    RemoveMenu(recipe);
    Company::GetInstance().ramenRecipe_.InsertElementAt(recipe, 0);
  }
  while (!sideMenu_.IsEmpty()) RemoveSideMenu(0);
}

// Orders whose guests have gone are dropped.
void StoreInfo::Process() {
  // Runs backwards, so that removing an order does not shift those still to be looked at.
  for (int i = order_.Size() - 1; i >= 0; i--) {
    if (!order_[i]->human_) order_.RemoveElementAt(i);
  }
  for (const Ptr<ShopChip>& chip : equipChips_) chip->store_->equip_->Process();
  PopularProcess();
  for (Fame& fame : storeParam_) Decay(fame);
}

bool StoreInfo::IsMainShop() const { return map_->IsMainShop(); }

// Counts own shops up to this one, passing over rivals: in the row own, rival, own, the last is
// number 2. The number falls when an earlier shop goes.
int StoreInfo::GetNumber() const {
  int number = 0;
  for (const Ref<StoreInfo>& shop : map_->stores_) {
    if (!shop->IsEnemyStore()) number++;
    if (shop.get() == this) break;
  }
  return number;
}

String StoreInfo::GetName() const {
  if (IsEnemyStore()) return enemyInfo_->GetModel().name_;
  if (IsMainShop()) return Company::GetInstance().saveName_;
  return Language::LT(u"<0>号店", GetNumber());
}

void StoreInfo::DrawStoreIcon(Graphics& g, int x, int y) const {
  enum Icon { MAIN_SHOP, BRANCH = 2 };
  if (IsEnemyStore()) return DrawRivalStoreIcon(g, x, y);
  if (IsMainShop()) return Lib::DrawSeb(g, x, y, RESGAME_SEB_STORE_ICON, MAIN_SHOP);
  Lib::DrawSeb(g, x + 4, y, RESGAME_SEB_STORE_ICON, BRANCH);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_MINI_WHITE, GetNumber(), x + 9, y + 10);
}

bool StoreInfo::IsSubCategoryEnable() const { return GetBaseModelData().clerkNum_ > 2; }

// The id of the kind serves as its row in the table, so the two must agree.
data::StoreData& StoreInfo::GetBaseModelData() const {
  return *DataTables::GetInstance().storeDataList_[dataModelID_];
}

const data::Bowl& StoreInfo::GetBowl() const {
  return *DataTables::GetInstance().bowlList_[bowlIndex_];
}

// He begins somewhere in the kitchen.
HumanClerk& StoreInfo::AddClerk(Clerk& clerk) {
  const Vector<Ptr<ShopChip>> kitchen = GetKitchenChips();
  const ShopChip& place = *kitchen[Lib::Random(kitchen.Size())];
  HumanClerk& worker = People::GetInstance().AddClerk(*this, clerk);
  worker.SetPosition(MapBase::GetCellCenter(place.cell_), 2);
  clerk_.AddElement(&worker);
  // The salary is booked as soon as he is placed. Moving a shop places its staff again and
  // therefore restores the old monthly figures afterwards.
  monthly_.costClerk += clerk.salary_;
  return worker;
}

// The shop gives up its pointer before People removes the worker; the reference should not be used
// after that.
void StoreInfo::RemoveClerk(HumanClerk& clerk) {
  clerk.Clear();
  clerk_.RemoveElement(&clerk);
  People::GetInstance().RemoveClerk(clerk);
}

// Returns the first cook whose finish ratio for this recipe is below 70, so 69 is reported and 70
// is not. Null means that no cook falls short, which also holds for a shop without cooks and for
// rivals.
Ptr<HumanClerk> StoreInfo::CheckDifficult(const RamenRecipe& recipe) const {
  if (IsEnemyStore()) return nullptr;
  const int difficulty = RamenTicket::ForeseeDifficulty(recipe);
  for (const Ptr<HumanClerk>& clerk : clerk_) {
    if (clerk->mainCategory_ == HumanClerk::MAIN_CATEGORY_COOKING &&
        clerk->clerk_->GetRamenFinishRatio(difficulty) < 70) {
      return clerk;
    }
  }
  return nullptr;
}

bool StoreInfo::HasMenuRoom() const { return menu_.Size() < GetBaseModelData().menuNum_; }

// Does not check for room; HasMenuRoom is there to be asked first.
void StoreInfo::AddMenu(const Ref<RamenRecipe>& recipe) {
  recipe->SetParent(this);
  recipe->ResetMonthlyReport(-1);
  menu_.AddElement(recipe);
}

// Takes the recipe by value, so that it outlives its removal from the book even if the caller
// passed the entry of the book itself.
void StoreInfo::TakeFromBook(Ref<RamenRecipe> recipe) {
  Company::GetInstance().ramenRecipe_.RemoveElement(recipe);
  AddMenu(recipe);
}

void StoreInfo::RemoveMenu(const Ref<RamenRecipe>& recipe) {
  // Done before the removal, as the reference may be to the entry in the menu itself.
  recipe->SetParent(nullptr);
  menu_.RemoveElement(recipe);
}

// A side dish on the menu takes one from the stock, and RemoveSideMenu puts it back.
void StoreInfo::AddSideMenu(data::ToppingMaterial& topping) {
  topping.Add(-1);
  sideMenu_.AddElement(&topping);
}

void StoreInfo::RemoveSideMenu(int place) {
  // Before the removal, after which this place would belong to the next dish.
  sideMenu_[place]->Add(1);
  sideMenu_.RemoveElementAt(place);
}

int StoreInfo::GetClerkSkillValue(data::ClerkSkill::Type type) const {
  int sum = 0;
  for (const Ptr<HumanClerk>& clerk : clerk_) sum += clerk->GetSkillValue(type);
  return sum;
}

bool StoreInfo::IsBowlFor(RamenParam param) const { return GetBowl().type_ == param; }

// Appliances and the skills of all clerks add up.
int StoreInfo::GetRivalGuard() const {
  return GetEquipOtherEffect(data::StoreEquip::O_TYPE_RIVAL_GUARD) +
         GetClerkSkillValue(data::ClerkSkill::TYPE_RIVAL_GUARD);
}

}  // namespace brothwick
