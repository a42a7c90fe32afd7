/*
 * Carries out a simulated player's acts on the lane, among the regions and in contests. An act
 * looks for something that is open to him, does it through the game's own classes and reports
 * whether it did. Nothing is kept here between calls; what he owns and has reached is in the one
 * Player. For rallies, FindChampion picks the bowl and Fight steps the rally to its end.
 */
#include "tools/simulation/Town.h"

#include <algorithm>

#include "game/data/ChipModel.h"
#include "game/data/DataTables.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/ItemData.h"
#include "game/data/RallyData.h"
#include "game/data/Region.h"
#include "game/data/StoreData.h"
#include "game/drawing/ResourcePacks.h"
#include "game/main/Steward.h"
#include "game/map/StoreInfo.h"
#include "game/player/Constructing.h"
#include "game/player/Contesting.h"
#include "game/player/ItemUse.h"
#include "game/player/LaneShops.h"
#include "game/player/Player.h"
#include "game/player/Rallying.h"
#include "game/player/Spoils.h"
#include "game/rally/RallyForecast.h"
#include "game/rally/RivalBattle.h"
#include "tools/simulation/Business.h"
#include "tools/simulation/Kitchen.h"

namespace brothwick::simulation {
namespace {

using data::ItemData;

const DataTables& GetTables() { return DataTables::GetInstance(); }
Player& GetPlayer() { return Player::GetInstance(); }

// As many floors as he may lay, from the ticket machine on.
void LayQueue(ShopMap& lane, StoreInfo& branch) {
  // Asks for places again after each floor, because the one just laid changes where the next may
  // go. Without a place left, the line stays shorter than allowed.
  while (branch.waitFloors_.Size() < GetPlayer().state_[STATE_LINE_FLOOR]) {
    const Vector<Point> places = lane.GetSetWaitFloorList(branch);
    if (places.IsEmpty()) return;
    branch.AddWaitFloor(*lane.GetMapChip(places.FirstElement()));
    lane.UpdataMapInfo();
  }
}

struct Champion {
  Ref<RamenRecipe> ramen;
  // Below the lowest rating, 0, so that the first recipe replaces it. Without recipes it stays -1,
  // and a leastChance of 0 or more keeps callers from using the missing bowl.
  int chance = -1;
};
// Of those with equal chances, the one that the judges like best.
Champion FindChampion(const data::RallyData& rally) {
  Champion champion;
  int bestPoints = 0;
  const auto look = [&](const Vector<Ref<RamenRecipe>>& recipes) {
    for (const Ref<RamenRecipe>& ramen : recipes) {
      const int chance = ForeseeRally(*ramen, rally).rating;
      const int points = RallyBowl(*ramen).GetPoints(rally);
      // Pairs compare chances first and points only when those are equal: (2, 40) beats (1, 90)
      // and loses to (2, 50). In a full tie the earlier recipe stays, so the menu goes before his
      // other recipes.
      if (std::pair(chance, points) <= std::pair(champion.chance, bestPoints)) continue;
      champion = {ramen, chance};
      bestPoints = points;
    }
  };
  look(Kitchen::GetShop().menu_);
  look(GetPlayer().ramenRecipe_);
  return champion;
}

enum class Commands { Used, Ignored };

// Draws guests while his line has room for them, and sets a full house on fire.
RallyCommand ChooseCommand(const Rally& rally) {
  return rally.GetPlayerStand().line_.size() < RallyStand::kLine / 2 ? POPULAR_UP : SOUL_BOWL;
}

// Commands are chosen after each step, by the line as that step left it.
void Fight(Rally& rally, Commands commands = Commands::Used) {
  while (rally.GetPhase() != Rally::OVER) {
    rally.Step();
    if (commands == Commands::Used) rally.Use(ChooseCommand(rally));
  }
}

RallyLayout LoadLayout() {
  ResourcePacks& packs = ResourcePacks::GetInstance();
  packs.LoadRally();
  return RallyLayout::Load(*packs.resRally_, *packs.resBody_);
}

struct BranchSite {
  Ptr<const data::StoreData> kind;
  Point cell;
};
// Takes the first kind in stock that finds a cell, whatever its price. OpenBranch compares the
// cost afterwards, so a cheaper kind further on is not tried.
std::optional<BranchSite> FindBranchSite() {
  if (!GetPlayer().CheckEventFlag(FLAG_MAP_CHANGE)) return {};
  ShopMap& lane = *GetPlayer().museumShopMap_;
  for (const auto& kind : GetTables().storeDataList_) {
    if (kind->type_ != data::StoreData::TYPE_MUSEUM || kind->GetNum() < 1) continue;
    for (const ShopChip& chip : lane.GetMapChips()) {
      if (lane.StoreAddCheck(*kind, chip.cell_)) return BranchSite{kind.get(), chip.cell_};
    }
  }
  return {};
}

// Its people pay more, and are still strangers.
Ptr<data::Region> FindBetterRegion() {
  const data::Region& home = GetPlayer().GetRegion();
  for (const Ptr<data::Region>& region : data::GetOpenRegions(GetTables().regionList_)) {
    const bool isNew = region->GetRegularCount() < region->GetEnableCustomerCount();
    if (region->cost_ > home.cost_ && isNew) return region;
  }
  return nullptr;
}

}  // namespace

bool Town::Build(int64_t budget, Choice choice) {
  if (!GetPlayer().CheckEventFlag(FLAG_MAP_CHANGE)) return false;
  ShopMap& lane = *GetPlayer().museumShopMap_;
  Vector<Ptr<data::ChipModel>> models;
  for (const auto& model : GetTables().chipModelList_) {
    const bool isWanted = model->type_ == data::ChipModel::TYPE_BUILD && model->IsFound() &&
                          !model->IsFloor() && model->buildCost_ <= budget;
    const bool isThere = std::ranges::any_of(lane.builds_, [&](const Ptr<ShopBuild>& building) {
      return building->modelID_ == model->id_;
    });
    const bool isInStock = !model->noNumLimit_ || model->GetNum() > 0;
    if (isWanted && !isThere && isInStock) models.AddElement(model.get());
  }
  if (models.IsEmpty()) return false;
  // Two scores for Choose: here a model for 300 gets -300 and ranks above one for 500, while
  // getPrice ranks them the other way round.
  const auto isCheap = [](const data::ChipModel& model) { return -model.buildCost_; };
  const auto getPrice = [](const data::ChipModel& model) { return model.buildCost_; };
  data::ChipModel& model = *Choose(models, choice, isCheap, getPrice);
  // Constructing decides whether the model fits, so the cells are tried in turn. If none takes it,
  // no other model is tried.
  for (const ShopChip& chip : lane.GetMapChips()) {
    if (Constructing::Build(lane, model, chip.cell_, 1) != Constructing::Result::Done) continue;
    lane.UpdataMapInfo();
    return true;
  }
  return false;
}

// First what draws people.
bool Town::Improve(int64_t budget) {
  using data::ChipModel;
  if (!GetPlayer().CheckEventFlag(FLAG_MAP_CHANGE)) return false;
  ShopMap& lane = *GetPlayer().museumShopMap_;
  for (const Ptr<ShopBuild>& building : lane.builds_) {
    // The id serves as the index, so the table has to hold the models in the order of their ids.
    ChipModel& model = *GetTables().chipModelList_[building->modelID_];
    if (!model.IsLvupBuild()) continue;
    for (const auto param : {ChipModel::PARAM_EFFECT_POPULAR, ChipModel::PRAME_EFFECT_THIS_POPULAR,
                             ChipModel::PARAM_EFFECT_CHARISMA, ChipModel::PARAM_EFFECT_AREA}) {
      const int pieces = model.GetLvupCost(param);
      if (pieces < 1) continue;
      const Ptr<ItemData> charm =
          Business::GetItem(ItemData::MAIN_TYPE_OTHER, ItemData::OTHER_TYPE_BUILD_UP, budget);
      // Stops here instead of trying a value that needs fewer pieces, so that they can add up for
      // this one. If it costs 3 and he has 2, none are taken.
      if (!charm || charm->GetNum() < pieces) return false;  // another one tomorrow
      charm->Add(-pieces);
      model.LvupParam(param);
      lane.UpdataMapInfo();
      return true;
    }
  }
  return false;
}

// The money for it only has to be there.
bool Town::OpenBranch(int64_t budget) {
  const std::optional<BranchSite> site = FindBranchSite();
  if (!site || site->kind->buildCost_ > budget) return false;
  ShopMap& lane = *GetPlayer().museumShopMap_;
  // The order counts: LayQueue asks the lane for places for the new branch, so the map is updated
  // first, and the branch opens once its line is laid.
  StoreInfo& branch = lane.BuildStore(site->cell, *site->kind);
  lane.UpdataMapInfo();
  LayQueue(lane, branch);
  lane.OpenBranch(branch);
  return true;
}

// Once it is too late for bells and megaphones, he moves, unless everybody knows him everywhere.
bool Town::CareForRegion(int64_t budget, int leastRatio) {
  const data::Region& home = GetPlayer().GetRegion();
  // The worse of the two decides: with 30 and 60, a leastRatio of 40 lets him act and one of 20
  // does not.
  const int ratio = std::min(home.GetAppetiteRatio(), home.GetVibrancyRatio());
  if (!Player::CheckDownEnableRegion() || ratio > leastRatio) return false;
  for (const Ptr<data::Region>& region : data::GetOpenRegions(GetTables().regionList_)) {
    const bool isNew = region->GetRegularCount() < region->GetEnableCustomerCount();
    // Without a warning at home every region is skipped, and he turns to the item below. A refused
    // purchase leads on to the next region.
    if (!home.IsWarning() || region.get() == &home || !isNew || region->cost_ > budget) continue;
    if (GetPlayer().BuyRegion(*region)) return true;
  }
  const bool isTired = home.GetAppetiteRatio() < home.GetVibrancyRatio();
  const Ptr<ItemData> item = Business::GetItem(
      ItemData::MAIN_TYPE_OTHER,
      isTired ? ItemData::OTHER_TYPE_REGION_APPETITE : ItemData::OTHER_TYPE_REGION_VIBRANCY,
      budget);
  return item && ItemUse::Use(*item) == ItemUse::Result::Done;
}

bool Town::MoveOn(int64_t budget) {
  const Ptr<data::Region> region = FindBetterRegion();
  return region && region->cost_ <= budget && GetPlayer().BuyRegion(*region);
}

int64_t Town::GetNextPlacePrice() {
  const Ptr<data::Region> region = FindBetterRegion();
  const std::optional<BranchSite> branch = FindBranchSite();
  // The dearer of the two, so that savings of this size pay for either: 5000 and 8000 give 8000.
  return std::max(region ? region->cost_ : 0, branch ? branch->kind->buildCost_ : 0);
}

// Those first that he has won least often.
bool Town::EnterRally(int64_t budget, int leastChance) {
  if (!GetPlayer().CheckEventFlag(FLAG_RALLY_OPEN)) return false;
  Vector<Ptr<data::RallyData>> rallies;
  for (const auto& rally : GetTables().rallyList_) {
    if (rally->IsListUp() && rally->cost_ <= budget) rallies.AddElement(rally.get());
  }
  // The sort is stable, so rallies won equally often stay in the order of the table.
  std::ranges::stable_sort(rallies, {}, [](Ptr<const data::RallyData> r) { return r->winNum_; });
  for (const Ptr<data::RallyData>& rally : rallies) {
    const auto [ramen, chance] = FindChampion(*rally);
    // Enter comes last in the test, so he enters only where his chance is good enough. A refusal
    // leads on to the next rally.
    if (chance < leastChance || Rallying::Enter(*rally) != Rallying::Result::Done) continue;
    Rally fight(*rally, Rallying::MakeEntry(*ramen), LoadLayout());
    Fight(fight);
    if (const auto prize = Rallying::Finish(*rally, fight, chance).prize) Steward::Answer(*prize);
    return true;
  }
  return false;
}

bool Town::ChallengeRival(int64_t budget, int leastChance) {
  if (!GetPlayer().CheckEventFlag(FLAG_MAP_CHANGE)) return false;
  for (const Ref<StoreInfo>& shop : GetPlayer().museumShopMap_->stores_) {
    if (!shop->IsEnemyStore()) continue;
    data::RallyData battle = MakeRivalBattle(shop->enemyInfo_->GetModel());
    const auto [ramen, chance] = FindChampion(battle);
    if (battle.cost_ > budget || chance < leastChance) continue;
    // Unlike in EnterRally, a refusal ends the search.
    if (Rallying::Enter(battle) != Rallying::Result::Done) return false;
    Rally fight(battle, Rallying::MakeEntry(*ramen), LoadLayout());
    Fight(fight);
    // A defeat is an act as well, but without farewell and spoils.
    if (!fight.IsWon()) return true;
    LaneShops::SayFarewell(*shop, LaneShops::Farewell::IsBeaten);
    Spoils::Take(*shop, WonBattle{chance});
    return true;
  }
  return false;
}

// Fights without Enter and Finish, which only a real entry goes through. Without a recipe both
// odds stay 0.
Town::Odds Town::Try(const data::RallyData& rally) {
  // Has to divide 100, since each win adds 100 / kFights in whole numbers: 50 gives 2 a win and
  // 100 at most, but 40 would also give 2 and stop at 80.
  constexpr int kFights = 50;
  Odds odds;
  const auto champion = FindChampion(rally).ramen;
  if (!champion) return odds;
  const RallyLayout layout = LoadLayout();
  for (int i = 0; i < kFights; i++) {
    const auto isWon = [&](Commands commands) {
      Rally fight(rally, Rallying::MakeEntry(*champion), layout);
      Fight(fight, commands);
      return fight.IsWon();
    };
    odds.withCommands += isWon(Commands::Used) * 100 / kFights;
    odds.without += isWon(Commands::Ignored) * 100 / kFights;
  }
  return odds;
}

// In the one that he is nearest to winning.
bool Town::EnterContest() {
  const Vector<Ptr<data::Contest::Block>> levels = Contesting::GetOpenLevels();
  if (levels.IsEmpty()) return false;
  Contesting::Enter(**std::ranges::max_element(levels, {}, [](const auto& level) {
    // The score in per cent of what the level asks: 30 of 40 gives 75. The wide type keeps the
    // product from overflowing, and max prevents a division by zero. Of equals, the first is
    // taken.
    return 100 * int64_t{Contesting::GetScore(*level)} / std::max(level->clearPoint_, 1);
  }));
  return true;
}

}  // namespace brothwick::simulation
