#include "game/player/MonthClose.h"

#include "framework/text/Language.h"
#include "game/data/ChipModel.h"
#include "game/data/DataTables.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/ToppingMaterial.h"
#include "game/drawing/LibTexts.h"
#include "game/map/Popups.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/Player.h"

namespace brothwick {
namespace {

void SettleRival(EnemyStore& rival, int64_t profit, int month) {
  rival.satisfactionMoney_ += std::max<int64_t>(profit, 0);
  for (data::RivalMenu& ramen : rival.menu_) ramen.ResetMonthlyReport(month);
}

// Gives what the company has to pay for it.
int64_t SettleStore(StoreInfo& store, int month) {
  const int64_t profit = store.monthly_.GetProfit();
  const int64_t money = store.escapeMoney_ + profit - store.oneDayMoneyMax_;
  store.escapeMoney_ = std::min(std::max<int64_t>(money, 0), store.escapeMoneyMax_);
  if (store.IsEnemyStore()) {
    SettleRival(*store.enemyInfo_, profit, month);
    return 0;
  }
  for (const Ref<RamenRecipe>& ramen : store.menu_) ramen->ResetMonthlyReport(month);
  return store.monthly_.costRamen + store.monthly_.costClerk;
}

void BeginMonth(StoreInfo& store, int month) {
  store.oldMonthly_.at(month - 1) = store.monthly_;
  store.monthly_ = {};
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
  if (isBroke) return Leaving::RIVAL_BEATEN;
  const EnemyStore& rival = *store.enemyInfo_;
  const int64_t enough =
      rival.GetModel().GetSatisfactionMoneyMax(Player::GetInstance().managementRank_);
  if (rival.satisfactionMoney_ >= enough) return Leaving::RIVAL_SATISFIED;
  return {};
}

}  // namespace

int64_t MonthClose::Settle(int month) {
  Player& player = Player::GetInstance();
  int64_t charge = 0;
  for (const Ref<ShopMap>& map : player.GetShopMaps()) {
    for (const Ref<StoreInfo>& store : map->stores_) charge += SettleStore(*store, month);
    for (const Ptr<ShopBuild>& build : map->builds_) charge += build->GetModel().GetRunningCost();
  }
  for (const auto& topping : DataTables::GetInstance().toppingList_) topping->ResetMonthlyReport();
  if (charge <= 0) return 0;
  player.AddMoney(MONEY_TYPE_RAMEN_COST, -charge);
  Popups::GetInstance().AddPopup(
      Language::LT(u"<co=255,25,25>維持費</co>が<0>G引かれました", Lib::Comma(charge)));
  return charge;
}

Vector<MonthClose::Leaving> MonthClose::RollOver(int month) {
  Player& player = Player::GetInstance();
  Vector<Leaving> leaving;
  for (const Ref<ShopMap>& map : player.GetShopMaps()) {
    for (const Ref<StoreInfo>& store : map->stores_) {
      BeginMonth(*store, month);
      const auto why = GetReasonToLeave(*store);
      if (!why) continue;
      if (store->IsEnemyStore()) player.defeatRival_++;
      leaving.AddElement({*why, store});
    }
  }
  return leaving;
}

}  // namespace brothwick
