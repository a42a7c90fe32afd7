#include "tools/simulation/Business.h"

#include <algorithm>

#include "game/data/ChipModel.h"
#include "game/data/ClerkModel.h"
#include "game/data/Custom.h"
#include "game/data/DataTables.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/GameProgress.h"
#include "game/data/GradeReview.h"
#include "game/data/Invest.h"
#include "game/data/ItemData.h"
#include "game/data/RallyData.h"
#include "game/data/Region.h"
#include "game/data/StoreEquip.h"
#include "game/drawing/ResourcePacks.h"
#include "game/main/Steward.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/Constructing.h"
#include "game/player/Contesting.h"
#include "game/player/Furnishing.h"
#include "game/player/Hiring.h"
#include "game/player/Investing.h"
#include "game/player/ItemUse.h"
#include "game/player/Player.h"
#include "game/player/Rallying.h"
#include "game/player/ShopCart.h"
#include "game/player/Spoils.h"
#include "game/player/Upgrading.h"
#include "game/rally/RallyForecast.h"
#include "game/rally/RivalBattle.h"

namespace brothwick::simulation {
namespace {

const DataTables& GetTables() { return DataTables::GetInstance(); }
Player& GetPlayer() { return Player::GetInstance(); }

// The best offer for somebody who looks at what it is worth, or at its price.
template <class Offers, class Worth, class Price>
auto Choose(const Offers& offers, Choice choice, Worth worth, Price price) {
  return *std::ranges::max_element(offers, {}, [&](const auto& offer) {
    return choice == Choice::Best ? int64_t{worth(*offer)} : int64_t{price(*offer)};
  });
}

Ptr<data::Invest> FindEnlargement() {
  for (const auto& plan : GetTables().investmentList_) {
    const bool isOpen = plan->IsFound() && plan->isGet_ != Lib::YES && !plan->IsExe();
    if (isOpen && plan->GetResult() == data::Invest::SCR_MAIN_SHOP) return plan.get();
  }
  return nullptr;
}

int CountCooks(const StoreInfo& shop) {
  return static_cast<int>(std::ranges::count_if(shop.clerk_, [](const Ptr<HumanClerk>& clerk) {
    return clerk->mainCategory_ == HumanClerk::MAIN_CATEGORY_COOKING;
  }));
}

Ptr<HumanClerk> FindWeakestCook(const StoreInfo& shop) {
  Ptr<HumanClerk> weakest;
  for (const Ptr<HumanClerk>& clerk : shop.clerk_) {
    if (clerk->mainCategory_ != HumanClerk::MAIN_CATEGORY_COOKING) continue;
    const auto getSkill = [](const HumanClerk& cook) { return cook.clerk_->GetParam(PARAM_COOK); };
    if (!weakest || getSkill(*clerk) < getSkill(*weakest)) weakest = clerk;
  }
  return weakest;
}

// The better cooks cook, each from the order to the bowl.
void ShareWork(const StoreInfo& shop) {
  Vector<Ptr<HumanClerk>> staff = shop.clerk_;
  std::ranges::sort(staff, std::greater(), [](const Ptr<HumanClerk>& clerk) {
    return clerk->clerk_->GetParam(PARAM_COOK) - clerk->clerk_->GetParam(PARAM_SERVICE);
  });
  const int cooks = std::max((staff.Size() + 1) / 2, 1);
  for (int i = 0; i < staff.Size(); i++) {
    staff[i]->mainCategory_ =
        i < cooks ? HumanClerk::MAIN_CATEGORY_COOKING : HumanClerk::MAIN_CATEGORY_SERVICE;
    staff[i]->cookCategory_ = HumanClerk::COOK_CATEGORY_BOIL;
  }
}

// An empty place, or one where something weaker of its kind stands.
Ptr<ShopChip::Equip> FindPlace(const data::StoreEquip& model) {
  Ptr<ShopChip::Equip> weakest;
  for (const Ptr<ShopChip>& chip : Kitchen::GetShop().equipChips_) {
    const Ptr<ShopChip::Equip> place = chip->store_->equip_.get();
    if (!place->GetModel()) return place;
    const bool isWeaker = place->GetModelType() == model.type_ &&
                          place->GetModel()->GetObjectNum() < model.GetObjectNum();
    if (isWeaker) weakest = place;
  }
  return weakest;
}

bool Install(data::StoreEquip& model) {
  const Ptr<ShopChip::Equip> place = FindPlace(model);
  return place && Furnishing::Install(*place, model) == Furnishing::Result::Done;
}

// Small appliances cost nothing. He takes what the kitchen has fewest of; a stove comes last.
bool FillEmptyPlace() {
  const StoreInfo& shop = Kitchen::GetShop();
  const bool isEmpty = std::ranges::any_of(shop.equipChips_, [](const Ptr<ShopChip>& chip) {
    return !chip->store_->equip_->GetModel();
  });
  if (!isEmpty) return false;
  Vector<Ptr<data::StoreEquip>> models;
  for (const auto& model : GetTables().storeEquipList_) {
    if (!model->IsNumLimit()) models.InsertElementAt(model.get(), 0);
  }
  return Install(**std::ranges::min_element(models, {}, [&](Ptr<data::StoreEquip> model) {
    return shop.GetEquipChip(model->type_).Size();
  }));
}

struct Champion {
  Ref<RamenRecipe> ramen;
  int chance = -1;
};
Champion FindChampion(const data::RallyData& rally) {
  Champion champion;
  const auto look = [&](const Vector<Ref<RamenRecipe>>& recipes) {
    for (const Ref<RamenRecipe>& ramen : recipes) {
      const int chance = ForeseeRally(*ramen, rally, GetPlayer().GetMode());
      if (chance > champion.chance) champion = {ramen, chance};
    }
  };
  look(Kitchen::GetShop().menu_);
  look(GetPlayer().ramenRecipe_);
  return champion;
}

// Uses each flame as soon as it burns.
void Fight(Rally& rally) {
  while (rally.GetPhase() != Rally::OVER) {
    rally.Step();
    if (rally.CanUse(POPULAR_UP)) rally.Use(POPULAR_UP);
  }
}

RallyLayout LoadLayout() {
  ResourcePacks& packs = ResourcePacks::GetInstance();
  packs.LoadRally();
  return RallyLayout::Load(*packs.resRally_, *packs.resBody_);
}

bool UseItemFor(data::ItemData::OtherType effect, int64_t budget) {
  for (const auto& item : GetTables().itemList_) {
    if (item->mainType_ != data::ItemData::MAIN_TYPE_OTHER || item->subType_ != effect) continue;
    if (item->GetNum() < 1) {
      ShopCart cart(ShopCart::Trade::Buy);
      const bool isWanted = item->IsOnSale() && item->GetShopBuyPrice() <= budget;
      if (!isWanted || cart.Add(*item) != ShopCart::Result::Done) continue;
      cart.Settle();
    }
    return ItemUse::Use(*item) == ItemUse::Result::Done;
  }
  return false;
}

}  // namespace

int64_t Business::GetMonthlyCosts() {
  int64_t costs = 0;
  for (const Ref<StoreInfo>& shop : GetPlayer().GetShops()) {
    costs += shop->monthly_.costClerk + shop->monthly_.costRamen;
  }
  return costs;
}

int64_t Business::GetEnlargingPrice() {
  const Ptr<data::Invest> plan = FindEnlargement();
  return plan ? plan->GetCost() : 0;
}

bool Business::Enlarge(int64_t budget) {
  const Ptr<data::Invest> plan = FindEnlargement();
  return plan && plan->GetCost() <= budget && Investing::Begin(*plan) == Investing::Result::Done;
}

bool Business::Invest(int64_t budget, Choice choice) {
  Vector<Ptr<data::Invest>> plans;
  for (const auto& plan : GetTables().investmentList_) {
    if (!plan->IsFound() || plan->isGet_ == Lib::YES) continue;
    if (plan->GetResult() == data::Invest::SCR_MAIN_SHOP) continue;
    const bool isFree = plan->GetCostType() == data::Invest::COST_TYPE_POINT;
    if (!isFree && plan->GetCost() > budget) continue;
    if (Investing::Check(*plan) == Investing::Result::Done) plans.AddElement(plan.get());
  }
  if (plans.IsEmpty()) return false;
  const auto getPrice = [](const data::Invest& plan) { return plan.GetCost(); };
  const auto isCheap = [](const data::Invest& plan) { return -plan.GetCost(); };
  return Investing::Begin(*Choose(plans, choice, isCheap, getPrice)) == Investing::Result::Done;
}

// For whatever the shop lacks: cooks first. When it has no room left, somebody much better takes
// the place of the weakest cook.
bool Business::Hire(int64_t budget, Choice choice) {
  StoreInfo& shop = Kitchen::GetShop();
  const Ptr<HumanClerk> weakest = Hiring::HasRoom(shop) ? nullptr : FindWeakestCook(shop);
  const int cooks = CountCooks(shop);
  const ClerkParam wanted = weakest || 2 * cooks <= shop.clerk_.Size() ? PARAM_COOK : PARAM_SERVICE;
  Vector<Ptr<Clerk>> candidates;
  for (const Ptr<Clerk>& clerk : Hiring::GetCandidates()) {
    const bool isBetter =
        !weakest || 2 * clerk->GetParam(PARAM_COOK) > 3 * weakest->clerk_->GetParam(PARAM_COOK);
    const bool isPaid = clerk->contractMoney_ + clerk->salary_ <= budget && Hiring::CanPay(*clerk);
    if (isBetter && isPaid) candidates.AddElement(clerk);
  }
  if (candidates.IsEmpty()) return false;
  if (weakest) shop.RemoveClerk(*weakest);
  const auto getSkill = [&](const Clerk& clerk) { return clerk.GetParam(wanted); };
  const auto getPrice = [](const Clerk& clerk) { return clerk.contractMoney_ + clerk.salary_; };
  Hiring::Hire(shop, *Choose(candidates, choice, getSkill, getPrice));
  ShareWork(shop);
  return true;
}

bool Business::Furnish() {
  for (const auto& model : GetTables().storeEquipList_) {
    if (model->IsNumLimit() && model->GetNum() > 0 && Install(*model)) return true;
  }
  return FillEmptyPlace();
}

bool Business::Upgrade(int64_t budget, Choice choice) {
  if (!GetPlayer().CheckEventFlag(FLAG_OPEN_STRENGTH)) return false;
  Vector<Ptr<data::Custom>> upgrades;
  for (const auto& upgrade : GetTables().customList_) {
    const auto isPaid = [&](const Upgrading::Term& term) {
      return term.IsMet() && (term.kind != data::Custom::Lock::LOCK_MONEY || term.amount <= budget);
    };
    const Vector<Upgrading::Term> terms = Upgrading::GetTerms(*upgrade);
    if (!terms.IsEmpty() && std::ranges::all_of(terms, isPaid)) upgrades.AddElement(upgrade.get());
  }
  if (upgrades.IsEmpty()) return false;
  const auto isFirst = [](const data::Custom& upgrade) { return -upgrade.exeNum_; };
  const auto getPrice = [](const data::Custom& upgrade) { return upgrade.GetCost(); };
  Upgrading::Buy(*Choose(upgrades, choice, isFirst, getPrice));
  return true;
}

bool Business::SpendRankPoints(Choice choice) {
  Player& player = GetPlayer();
  const data::GameProgress progress = player.GetProgress();
  Vector<Ptr<data::Rank::Data>> bonuses;
  for (const auto& rank : GetTables().rankList_) {
    for (data::Rank::Data& bonus : rank->data_) {
      const bool isPaid = bonus.GetPointCost() <= player.managementRankPoint_;
      if (isPaid && bonus.IsLineup(progress)) bonuses.AddElement(&bonus);
    }
  }
  if (bonuses.IsEmpty()) return false;
  const auto isForCooking = [](const data::Rank::Data& bonus) {
    return bonus.GetTypeA() == data::Rank::TYPE_SOUP_MATERIAL_UP ||
           bonus.GetTypeA() == data::Rank::TYPE_TOPPING_UP;
  };
  const auto getPrice = [](const data::Rank::Data& bonus) { return bonus.GetPointCost(); };
  return player.BuyRankBonus(*Choose(bonuses, choice, isForCooking, getPrice));
}

bool Business::TakeExam(int64_t budget) {
  const Ptr<const data::GradeReview> grade = GetPlayer().GetCharengeGradeRank();
  return grade && grade->cost_ <= budget && GetPlayer().PassGradeExam();
}

bool Business::Build(int64_t budget, Choice choice) {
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
  const auto isCheap = [](const data::ChipModel& model) { return -model.buildCost_; };
  const auto getPrice = [](const data::ChipModel& model) { return model.buildCost_; };
  data::ChipModel& model = *Choose(models, choice, isCheap, getPrice);
  for (const ShopChip& chip : lane.GetMapChips()) {
    if (Constructing::Build(lane, model, chip.cell_, 1) != Constructing::Result::Done) continue;
    lane.UpdataMapInfo();
    return true;
  }
  return false;
}

// Bells and fairs first. When they are too few, another region is fresh.
bool Business::CareForRegion(int64_t budget) {
  const data::Region& home = GetPlayer().GetRegion();
  if (!Player::CheckDownEnableRegion() || !home.IsWarning()) return false;
  const bool isTired = home.GetAppetiteRatio() < home.GetVibrancyRatio();
  if (UseItemFor(isTired ? data::ItemData::OTHER_TYPE_REGION_APPETITE
                         : data::ItemData::OTHER_TYPE_REGION_VIBRANCY,
                 budget)) {
    return true;
  }
  for (const Ptr<data::Region>& region : data::GetOpenRegions(GetTables().regionList_)) {
    if (region.get() == &home || region->IsWarning() || region->cost_ > budget) continue;
    if (GetPlayer().BuyRegion(*region)) return true;
  }
  return false;
}

bool Business::EnterRally(int64_t budget, int leastChance) {
  if (!GetPlayer().CheckEventFlag(FLAG_RALLY_OPEN)) return false;
  for (const auto& rally : GetTables().rallyList_) {
    if (!rally->IsListUp() || rally->cost_ > budget) continue;
    const auto [ramen, chance] = FindChampion(*rally);
    if (chance < leastChance || Rallying::Enter(*rally) != Rallying::Result::Done) continue;
    Rally fight(*rally, Rallying::MakeEntry(*ramen), LoadLayout());
    Fight(fight);
    if (const auto prize = Rallying::Finish(*rally, fight, chance).prize) Steward::Answer(*prize);
    return true;
  }
  return false;
}

bool Business::ChallengeRival(int64_t budget, int leastChance) {
  if (!GetPlayer().CheckEventFlag(FLAG_MAP_CHANGE)) return false;
  for (const Ref<StoreInfo>& shop : GetPlayer().museumShopMap_->stores_) {
    if (!shop->IsEnemyStore()) continue;
    const data::RallyData battle = MakeRivalBattle(shop->enemyInfo_->GetModel());
    const auto [ramen, chance] = FindChampion(battle);
    if (battle.cost_ > budget || chance < leastChance) continue;
    GetPlayer().AddMoney(MONEY_TYPE_OTHER, -battle.cost_);
    Rally fight(battle, Rallying::MakeEntry(*ramen), LoadLayout());
    Fight(fight);
    if (fight.IsWon()) Spoils::Take(*shop, WonBattle{chance});
    return true;
  }
  return false;
}

// In the one that he is nearest to winning.
bool Business::EnterContest() {
  const Vector<Ptr<data::Contest::Block>> levels = Contesting::GetOpenLevels();
  if (levels.IsEmpty()) return false;
  Contesting::Enter(**std::ranges::max_element(levels, {}, [](const auto& level) {
    return 100 * int64_t{Contesting::GetScore(*level)} / std::max(level->clearPoint_, 1);
  }));
  return true;
}

}  // namespace brothwick::simulation
