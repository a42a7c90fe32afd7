/*
 * Picks and carries out the purchases and staff changes of the main shop. Most acts go the same
 * way: they gather the offers from the data tables that are open and can be paid, let Choose pick
 * one, and hand it to the game's own code, such as Investing, Hiring or Upgrading, whose result
 * decides what is returned. Nothing is remembered here between calls; all state lies in the
 * Player, the tables and the shop. Choose dereferences the best element it finds, so a list has to
 * be checked for emptiness before it is passed on.
 */
#include "tools/simulation/Business.h"

#include <algorithm>
#include <tuple>

#include "game/company/recipes/RamenTicket.h"
#include "game/data/ClerkModel.h"
#include "game/data/Custom.h"
#include "game/data/DataTables.h"
#include "game/data/GameProgress.h"
#include "game/data/GradeReview.h"
#include "game/data/Invest.h"
#include "game/data/ItemData.h"
#include "game/data/StoreEquip.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/ClerkItems.h"
#include "game/player/Furnishing.h"
#include "game/player/Hiring.h"
#include "game/player/Investing.h"
#include "game/player/Player.h"
#include "game/player/ShopCart.h"
#include "game/player/Upgrading.h"
#include "tools/simulation/Kitchen.h"

namespace brothwick::simulation {
namespace {

using data::ItemData;

const DataTables& GetTables() { return DataTables::GetInstance(); }
Player& GetPlayer() { return Player::GetInstance(); }

// Shared by the search for an enlargement, the count of open plans and the dearest wish, so that
// all three agree on what is still to be had.
bool IsOffered(const data::Invest& plan) {
  return plan.IsFound() && plan.isGet_ != Lib::YES && !plan.IsExe();
}

// The first match in the order of the table. Null when there is none, which GetEnlargingPrice
// turns into 0 and Enlarge into false.
Ptr<data::Invest> FindEnlargement() {
  for (const auto& plan : GetTables().investmentList_) {
    if (IsOffered(*plan) && plan->GetResult() == data::Invest::SCR_MAIN_SHOP) return plan.get();
  }
  return nullptr;
}

int CountCooks(const StoreInfo& shop) {
  return static_cast<int>(std::ranges::count_if(shop.clerk_, [](const Ptr<HumanClerk>& clerk) {
    return clerk->mainCategory_ == HumanClerk::MAIN_CATEGORY_COOKING;
  }));
}

// Among equals the first one stays, as only a smaller skill replaces him. Null when nobody cooks.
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
  // What counts is how much better somebody cooks than he serves, not the skill alone: 50 in
  // cooking and 20 in service (30) goes before 80 and 70 (10).
  std::ranges::sort(staff, std::greater(), [](const Ptr<HumanClerk>& clerk) {
    return clerk->clerk_->GetParam(PARAM_COOK) - clerk->clerk_->GetParam(PARAM_SERVICE);
  });
  // Half of the staff, rounded up: of five, three cook and two serve; a single clerk cooks.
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
    // A free place ends the search at once. Until then a weaker appliance is only remembered, so a
    // free place further on still wins over a replacement.
    if (!place->GetModel()) return place;
    const bool isWeaker = place->GetModelType() == model.type_ &&
                          place->GetModel()->GetObjectNum() < model.GetObjectNum();
    if (isWeaker) weakest = place;
  }
  return weakest;
}

bool Install(data::StoreEquip& model) {
  const Ptr<ShopChip::Equip> place = FindPlace(model);
  // Without a place the second half is not reached, so the null pointer is never dereferenced.
  return place && Furnishing::Install(*place, model) == Furnishing::Result::Done;
}

// Small appliances cost nothing. He takes what the kitchen has fewest of; a stove comes last.
bool FillEmptyPlace() {
  const StoreInfo& shop = Kitchen::GetShop();
  const bool isEmpty = std::ranges::any_of(shop.equipChips_, [](const Ptr<ShopChip>& chip) {
    return !chip->store_->equip_->GetModel();
  });
  // Has to come before Install, which might otherwise replace a weaker appliance. Once a place is
  // known to be free, FindPlace is sure to end at a free one.
  if (!isEmpty) return false;
  Vector<Ptr<data::StoreEquip>> models;
  for (const auto& model : GetTables().storeEquipList_) {
    // Inserting at the front turns the order of the table round, and min_element takes the first
    // of equals. So of A, B and C, with 1, 0 and 0 in the kitchen, C is taken.
    if (!model->IsNumLimit()) models.InsertElementAt(model.get(), 0);
  }
  return Install(**std::ranges::min_element(models, {}, [&](Ptr<data::StoreEquip> model) {
    return shop.GetEquipChip(model->type_).Size();
  }));
}

// So much that only a free place for them is missing.
bool HasMoneyForMorePlans() {
  constexpr int kMany = 4;
  const auto plans = std::ranges::count_if(GetTables().investmentList_,
                                           [](const auto& plan) { return IsOffered(*plan); });
  // With a dearest wish of 5000 this asks for 10000 in hand, besides the four open plans.
  return plans >= kMany && GetPlayer().GetMoney() >= 2 * Business::GetDearestWish();
}

// What lies in stock passes whatever the budget is, since it costs nothing more. Ask this before
// Get, which knows no budget.
bool CanGet(const ItemData& item, int64_t budget) {
  return item.GetNum() > 0 || (item.IsOnSale() && item.GetShopBuyPrice() <= budget);
}

// Guests get less of some bowl on the menu than it has to give.
bool IsBeyond(const HumanClerk& clerk) {
  constexpr int kWhole = 100;
  // False for whoever doesn't cook, and for an empty menu. One recipe that he can't finish wholly
  // is enough.
  return clerk.mainCategory_ == HumanClerk::MAIN_CATEGORY_COOKING &&
         std::ranges::any_of(Kitchen::GetShop().menu_, [&](const Ref<RamenRecipe>& ramen) {
           return clerk.clerk_->GetRamenFinishRatio(RamenTicket::ForeseeDifficulty(*ramen)) <
                  kWhole;
         });
}

// A piece from the stock, or a new one from the item shop.
bool Get(ItemData& item) {
  // The piece is not used up here: the caller finds it in stock either way.
  if (item.GetNum() > 0) return true;
  ShopCart cart(ShopCart::Trade::Buy);
  return cart.Add(item) == ShopCart::Result::Done && cart.Settle() == ShopCart::Result::Done;
}

}  // namespace

// Goes over all shops of the player, not just the main one, because they are paid from the same
// purse.
int64_t Business::GetMonthlyCosts() {
  int64_t costs = 0;
  for (const Ref<StoreInfo>& shop : GetPlayer().GetShops()) costs += shop->monthly_.GetCosts();
  return costs;
}

int64_t Business::GetEnlargingPrice() {
  const Ptr<data::Invest> plan = FindEnlargement();
  return plan ? plan->GetCost() : 0;
}

bool Business::Enlarge(int64_t budget) {
  const Ptr<data::Invest> plan = FindEnlargement();
  // The price is compared first, so that Begin is not even tried with a plan beyond the budget.
  return plan && plan->GetCost() <= budget && Investing::Begin(*plan) == Investing::Result::Done;
}

bool Business::Invest(int64_t budget, Choice choice) {
  Vector<Ptr<data::Invest>> plans;
  for (const auto& plan : GetTables().investmentList_) {
    if (!plan->IsFound() || plan->isGet_ == Lib::YES) continue;
    // Left to Enlarge, so that money for the main shop is not spent under the name of another
    // plan.
    if (plan->GetResult() == data::Invest::SCR_MAIN_SHOP) continue;
    // Plans paid in points take no money, so the budget doesn't bar them.
    const bool isFree = plan->GetCostType() == data::Invest::COST_TYPE_POINT;
    if (!isFree && plan->GetCost() > budget) continue;
    // Only plans that could begin right now go on the list; otherwise the choice might fall on one
    // that is then refused, while another would have worked.
    if (Investing::Check(*plan) == Investing::Result::Done) plans.AddElement(plan.get());
  }
  if (plans.IsEmpty()) return false;
  const auto getPrice = [](const data::Invest& plan) { return plan.GetCost(); };
  const auto getUse = [](const data::Invest& plan) {  // people first, and what is cheap
    // Outweighs any price difference below a million: a plan for customers at 30,000 is worth
    // 970,000, another plan at 500 is worth -500. Within each group the cheaper one wins.
    constexpr int kPeople = 1'000'000;
    const auto result = plan.GetResult();
    const bool isPeople = result == data::Invest::SCR_CUSTOMER || result == data::Invest::SCR_CLERK;
    return (isPeople ? kPeople : 0) - plan.GetCost();
  };
  return Investing::Begin(*Choose(plans, choice, getUse, getPrice)) == Investing::Result::Done;
}

// For whatever the shop lacks: cooks first. When it has no room left, somebody much better takes
// the place of the weakest cook.
bool Business::Hire(int64_t budget, Choice choice) {
  StoreInfo& shop = Kitchen::GetShop();
  // Set only when the shop is full, so from here on it also tells that somebody has to be
  // replaced.
  const Ptr<HumanClerk> weakest = Hiring::HasRoom(shop) ? nullptr : FindWeakestCook(shop);
  const int cooks = CountCooks(shop);
  // A replacement must be a cook, as a cook leaves. Otherwise cooks are wanted until they are more
  // than half: with two of four the next one is a cook, with three of five a waiter.
  const ClerkParam wanted = weakest || 2 * cooks <= shop.clerk_.Size() ? PARAM_COOK : PARAM_SERVICE;
  Vector<Ptr<Clerk>> candidates;
  for (const Ptr<Clerk>& clerk : Hiring::GetCandidates()) {
    // More than one and a half times as good, reckoned without fractions: against a weakest cook
    // of 40, 60 is too little (120 > 120 fails) and 61 is enough.
    const bool isBetter =
        !weakest || 2 * clerk->GetParam(PARAM_COOK) > 3 * weakest->clerk_->GetParam(PARAM_COOK);
    const bool isPaid = clerk->contractMoney_ + clerk->salary_ <= budget && Hiring::CanPay(*clerk);
    if (isBetter && isPaid) candidates.AddElement(clerk);
  }
  if (candidates.IsEmpty()) return false;
  // Nobody is sent away before a successor is certain, and he goes before the hiring, which needs
  // his room.
  if (weakest) shop.RemoveClerk(*weakest);
  const auto getSkill = [&](const Clerk& clerk) { return clerk.GetParam(wanted); };
  const auto getPrice = [](const Clerk& clerk) { return clerk.contractMoney_ + clerk.salary_; };
  Hiring::Hire(shop, *Choose(candidates, choice, getSkill, getPrice));
  ShareWork(shop);
  return true;
}

bool Business::Furnish() {
  for (const auto& model : GetTables().storeEquipList_) {
    // Limited models come first and may take the place of a weaker one. The first that can be
    // installed ends the act.
    if (model->IsNumLimit() && model->GetNum() > 0 && Install(*model)) return true;
  }
  return FillEmptyPlace();
}

bool Business::Upgrade(int64_t budget, Choice choice) {
  // Until the player has this flag no upgrade is looked at, whatever he could pay.
  if (!GetPlayer().CheckEventFlag(FLAG_OPEN_STRENGTH)) return false;
  Vector<Ptr<data::Custom>> upgrades;
  for (const auto& upgrade : GetTables().customList_) {
    const auto isPaid = [&](const Upgrading::Term& term) {
      // Every term must be met. The one about money must fit the budget too, which may be less
      // than the player owns.
      return term.IsMet() && (term.kind != data::Custom::Lock::LOCK_MONEY || term.amount <= budget);
    };
    const Vector<Upgrading::Term> terms = Upgrading::GetTerms(*upgrade);
    // all_of is true for an empty list, so an upgrade without terms has to be kept out separately.
    if (!terms.IsEmpty() && std::ranges::all_of(terms, isPaid)) upgrades.AddElement(upgrade.get());
  }
  if (upgrades.IsEmpty()) return false;
  // Negated, because Choose looks for the greatest worth: the lowest number comes first.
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
    // By reference, since its address goes on the list and the purchase must reach the entry in
    // the table.
    for (data::Rank::Data& bonus : rank->data_) {
      if (!bonus.IsLineup(progress)) continue;  // one that is sold out has no price
      const bool isPaid = bonus.GetPointCost() <= player.managementRankPoint_;
      // With Best, bonuses that are still too dear stay in the running, so that points are saved
      // for them. With 5 points and a best offer at 8, nothing is bought; Cheapest would take one
      // at 3 meanwhile.
      if (isPaid || choice == Choice::Best) bonuses.AddElement(&bonus);
    }
  }
  if (bonuses.IsEmpty()) return false;
  const bool isPlanning = HasMoneyForMorePlans();
  const auto getUse = [=](const data::Rank::Data& bonus) {  // branches first, then better ramen
    using enum data::Rank::Type;
    const data::Rank::Type type = bonus.GetTypeA();
    // More plans lead only while there is money for them; otherwise they fall to 0, behind better
    // ramen.
    return type == TYPE_INVEST_UP && isPlanning                       ? 3
           : type == TYPE_STORE_ADD || type == TYPE_EXTENSION         ? 2
           : type == TYPE_SOUP_MATERIAL_UP || type == TYPE_TOPPING_UP ? 1
                                                                      : 0;
  };
  const auto getPrice = [](const data::Rank::Data& offer) { return offer.GetPointCost(); };
  data::Rank::Data& bonus = *Choose(bonuses, choice, getUse, getPrice);
  // The price is checked again because the list may hold bonuses beyond the points in hand.
  return bonus.GetPointCost() <= player.managementRankPoint_ && player.BuyRankBonus(bonus);
}

int64_t Business::GetExamPrice() {
  const Ptr<const data::GradeReview> grade = GetPlayer().GetCharengeGradeRank();
  if (!grade) return 0;
  const data::GameProgress progress = GetPlayer().GetProgress();
  // Each term holds a kind and the value to reach. One that falls short makes the price 0, so
  // nobody saves for an examination he can't take yet.
  const bool isReady = std::ranges::all_of(grade->term_, [&](const Array<int>& term) {
    const auto kind = static_cast<data::GradeReview::Term>(term[0]);
    return data::GradeReview::GetReached(kind, progress) >= term[1];
  });
  return isReady ? grade->cost_ : 0;
}

bool Business::TakeExam(int64_t budget) {
  const Ptr<const data::GradeReview> grade = GetPlayer().GetCharengeGradeRank();
  // Looks only at the fee; whether the examination is passed is for PassGradeExam to say.
  return grade && grade->cost_ <= budget && GetPlayer().PassGradeExam();
}

Ptr<ItemData> Business::GetItem(ItemData::MainType kind, int effect, int64_t budget) {
  for (const auto& item : GetTables().itemList_) {
    const bool isWanted = item->mainType_ == kind && item->subType_ == effect;
    // When a purchase fails, the search goes on with the next item that fits.
    if (isWanted && CanGet(*item, budget) && Get(*item)) return item.get();
  }
  return nullptr;
}

// Cooks who can't master the menu come first. Each time he takes what teaches most, and nothing for
// stamina alone.
bool Business::Train(int64_t budget) {
  struct Lesson {
    Ptr<ItemData> item;
    Ptr<HumanClerk> pupil;
    // Compared from left to right: (true, 2, -500) beats (false, 9, -100), and (false, 9, -100)
    // beats (false, 9, -300).
    std::tuple<bool, int, int> use;  // whether it is for such a cook, the gain, and how cheap it is
  };
  Lesson best;
  for (const auto& item : GetTables().itemList_) {
    const bool isLesson = item->mainType_ == ItemData::MAIN_TYPE_CLERK &&
                          item->subType_ == ItemData::CLERK_TYPE_PARAM_UP;
    if (!isLesson || !CanGet(*item, budget)) continue;
    for (const Ptr<HumanClerk>& pupil : Kitchen::GetShop().clerk_) {
      const ClerkItemGain most = ForeseeClerkItem(*item, 1, *pupil->clerk_).most;
      // Stamina is taken out of the sum, so an item that raises nothing else has a gain of 0 and
      // is passed over.
      const int gain = most.GetSum() - most.params[PARAM_PHYSICAL];
      const std::tuple use{most.params[PARAM_COOK] > 0 && IsBeyond(*pupil), gain,
                           -item->GetShopBuyPrice()};
      if (gain > 0 && (!best.item || use > best.use)) best = {item.get(), pupil, use};
    }
  }
  // Bought only now that all pairs are compared, so one item at most is paid for. It counts as
  // training only if the pupil really gained something.
  return best.item && Get(*best.item) &&
         UseClerkItem(*best.item, 1, *best.pupil->clerk_).GetSum() > 0;
}

int64_t Business::GetDearestWish() {
  int64_t wish = std::max(GetEnlargingPrice(), GetExamPrice());
  for (const auto& plan : GetTables().investmentList_) {
    // Plans for points are left out, as this sum is compared with money.
    if (IsOffered(*plan) && plan->GetCostType() != data::Invest::COST_TYPE_POINT) {
      wish = std::max<int64_t>(wish, plan->GetCost());
    }
  }
  return wish;
}

}  // namespace brothwick::simulation
