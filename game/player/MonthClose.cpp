/*
 * Closes the month for the company's purse and for each store's books. The charge is paid first,
 * out of the costs booked in the month; then each store, rivals included, has its profit set
 * against its funds and its month filed away. The order matters, for filing empties the books that
 * charge and profit are read from. Stores that have to go are only listed in the report, and none
 * is taken off its map here.
 */
#include "game/player/MonthClose.h"

#include "framework/text/Language.h"
#include "game/data/ChipModel.h"
#include "game/data/DataTables.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/StoreData.h"
#include "game/data/ToppingMaterial.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/Popups.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/Player.h"

namespace brothwick {
namespace {

void SettleRival(EnemyStore& rival, int64_t profit, int month) {
  // A loss takes nothing back from what he has earned so far: a profit of -200 adds 0.
  rival.satisfactionMoney_ += std::max<int64_t>(profit, 0);
  for (data::RivalMenu& ramen : rival.menu_) ramen.ResetMonthlyReport(month);
}

void PayFromFunds(StoreInfo& store, int64_t profit) {
  // With 1000 in funds, a loss of 300 and oneDayMoneyMax_ at 200, 500 is left. The result is held
  // between 0, at which a store counts as broke, and escapeMoneyMax_.
  const int64_t left = store.escapeMoney_ + profit - store.oneDayMoneyMax_;
  store.escapeMoney_ = std::min(std::max<int64_t>(left, 0), store.escapeMoneyMax_);
}

// Wages are due from the first day on.
void BeginMonth(StoreInfo& store, int month) {
  // month counts from 1, so month 1 goes into slot 0. The books are emptied before the wages are
  // added, or else these would be filed with the old month.
  store.oldMonthly_.at(month - 1) = std::exchange(store.monthly_, {});
  for (const Ptr<HumanClerk>& clerk : store.clerk_) {
    store.monthly_.costClerk += clerk->clerk_->salary_;
  }
}

std::optional<MonthClose::Leaving::Why> GetReasonToLeave(const StoreInfo& store) {
  using Leaving = MonthClose::Leaving;
  const bool isBroke = store.escapeMoney_ <= 0;
  if (!store.IsEnemyStore()) {
    if (isBroke && !store.map_->IsMainShop()) return Leaving::BRANCH_WITHOUT_MONEY;
    return {};
  }
  // Broke is asked before satisfied, so a rival to whom both apply is listed as beaten.
  if (isBroke) return Leaving::RIVAL_BEATEN;
  const EnemyStore& rival = *store.enemyInfo_;
  const int64_t enough =
      rival.GetModel().GetSatisfactionMoneyMax(Player::GetInstance().managementRank_);
  if (rival.satisfactionMoney_ >= enough) return Leaving::RIVAL_SATISFIED;
  return {};
}

void CloseStore(const Ref<StoreInfo>& store, MonthClose::Report& report) {
  report.funds.AddElement({store, store->escapeMoney_});
  const int64_t profit = store->monthly_.GetProfit();
  PayFromFunds(*store, profit);
  if (store->IsEnemyStore()) SettleRival(*store->enemyInfo_, profit, report.month);
  for (const Ref<RamenRecipe>& ramen : store->menu_) ramen->ResetMonthlyReport(report.month);
  BeginMonth(*store, report.month);
  const auto why = GetReasonToLeave(*store);
  if (!why) return;
  if (store->IsEnemyStore()) Player::GetInstance().defeatRival_++;
  report.leaving.AddElement({*why, store});
}

void Pay(int64_t charge) {
  if (charge <= 0) return;
  Player::GetInstance().AddMoney(MONEY_TYPE_RAMEN_COST, -charge);
  Popups::GetInstance().AddPopup(
      Language::LT(u"<co=255,25,25>維持費</co>が<0>G引かれました", Lib::Comma(charge)));
}

}  // namespace

// The next branch begins with full funds, so what is gone of them costs as much as to refill them.
int64_t MonthClose::GetDebt(const StoreInfo& branch) {
  // With a maximum of 1000, 400 left and 3000 to refill, 600 are gone and cost 1800, on top of the
  // month's costs. The 1 below keeps a maximum of 0 from dividing by zero.
  const int64_t spent = branch.escapeMoneyMax_ - branch.escapeMoney_;
  const int refill = branch.GetBaseModelData().GetContinueCost();
  return branch.monthly_.GetCosts() + refill * spent / std::max<int64_t>(branch.escapeMoneyMax_, 1);
}

void MonthClose::Settle(StoreInfo& branch) {
  Pay(GetDebt(branch));
  // Empty books keep the same costs from being charged once more at the month's end.
  branch.monthly_ = {};
}

int64_t MonthClose::GetCharge() {
  int64_t charge = 0;
  for (const Ref<StoreInfo>& shop : Player::GetInstance().GetShops()) {
    charge += shop->monthly_.GetCosts();
  }
  for (const Ref<ShopMap>& map : Player::GetInstance().GetShopMaps()) {
    for (const Ptr<ShopBuild>& build : map->builds_) charge += build->GetModel().GetRunningCost();
  }
  return charge;
}

MonthClose::Report MonthClose::Close(int month) {
  Pay(GetCharge());
  Report report{.month = month};
  for (const Ref<ShopMap>& map : Player::GetInstance().GetShopMaps()) {
    for (const Ref<StoreInfo>& store : map->stores_) CloseStore(store, report);
  }
  for (const auto& topping : DataTables::GetInstance().toppingList_) topping->ResetMonthlyReport();
  return report;
}

}  // namespace brothwick
