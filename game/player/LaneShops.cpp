/*
 * Lets rivals in and out of the lane, pays for branches that ran out of funds, and starts the
 * events that tell of it. A farewell and the closing are separate calls, and the farewell has to
 * come first because it reads the rival's model from his shop.
 */
#include "game/player/LaneShops.h"

#include "game/data/EnemyStoreModel.h"
#include "game/data/EventIds.h"
#include "game/data/StoreData.h"
#include "game/map/RivalSite.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"

namespace brothwick {
namespace {

EventSubject About(const data::EnemyStoreModel& rival) {
  return {.charType = data::Talk::TYPE_RIVAL, .charIndex = rival.id_};
}

// A broke or beaten rival has an event of his own; one who has enough gets the one common to all.
int GetEvent(const data::EnemyStoreModel& rival, LaneShops::Farewell farewell) {
  switch (farewell) {
    case LaneShops::Farewell::IsBroke: return rival.escapeEvent_;
    case LaneShops::Farewell::IsBeaten: return rival.defeatEvent_;
    default: return data::EV_RIVAL_ESCAPE;
  }
}

}  // namespace

// The player's own people say what they think of another ordinary one. A strong one speaks for
// himself.
void LaneShops::OpenRival(const RivalSite& site) {
  Player& player = Player::GetInstance();
  player.museumShopMap_->BuildEnemyStore(site);
  player.museumShopMap_->UpdataMapInfo();
  player.StartEvent(site.rival->appearEvent_, About(*site.rival));
  if (site.rival->IsSuper()) return;
  // When the first event doesn't start, the general one with the rival's name is tried in its
  // place, so the two are never both started.
  if (!player.StartEvent(data::EV_RIVAL_FIRST_UPPER)) {
    player.StartEvent(data::EV_RIVAL_UPPER, {.text = site.rival->name_});
  }
}

void LaneShops::SayFarewell(const StoreInfo& rival, Farewell farewell) {
  const data::EnemyStoreModel& model = rival.enemyInfo_->GetModel();
  Player::GetInstance().StartEvent(GetEvent(model, farewell), About(model));
}

bool LaneShops::CanKeep(const StoreInfo& branch) {
  return Player::GetInstance().GetMoney() >= branch.GetBaseModelData().GetContinueCost();
}

bool LaneShops::Keep(StoreInfo& branch) {
  if (!CanKeep(branch)) return false;
  Player& player = Player::GetInstance();
  player.AddMoney(MONEY_TYPE_OTHER, -branch.GetBaseModelData().GetContinueCost());
  branch.escapeMoney_ = branch.escapeMoneyMax_;
  player.StartEvent(data::EV_STORE_CONTINU);
  return true;
}

void LaneShops::Close(StoreInfo& shop) {
  // The lane is taken from the shop beforehand, so nothing here reads the shop once CloseStore is
  // done with it.
  ShopMap& lane = *shop.map_;
  lane.CloseStore(shop);
  Player::GetInstance().shows_.AddEffectChipParamUp(lane, lane.UpdateBuildParam());
}

}  // namespace brothwick
