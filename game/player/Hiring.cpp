#include "game/player/Hiring.h"

#include "game/data/ClerkModel.h"
#include "game/data/DataTables.h"
#include "game/data/StoreData.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/Player.h"

namespace brothwick {
namespace {

using data::ClerkModel;

bool IsAtWork(const Clerk& clerk) {
  for (const Ref<ShopMap>& map : Player::GetInstance().GetShopMaps()) {
    for (const Ref<StoreInfo>& shop : map->stores_) {
      for (const Ptr<HumanClerk>& worker : shop->clerk_) {
        if (worker->clerk_.get() == &clerk) return true;
      }
    }
  }
  return false;
}

}  // namespace

Vector<Ptr<Clerk>> Hiring::GetCandidates() {
  Vector<Ptr<Clerk>> candidates;
  for (const auto& model : DataTables::GetInstance().clerkList_) {
    if (!model->IsFound() || model->type_ == ClerkModel::TYPE_ENEMY) continue;
    if (model->type_ == ClerkModel::TYPE_WORKER || !IsAtWork(model->clerk_)) {
      candidates.AddElement(&model->clerk_);
    }
  }
  return candidates;
}

bool Hiring::HasRoom(const StoreInfo& shop) {
  return shop.clerk_.Size() < shop.GetBaseModelData().clerkNum_;
}

Hiring::Result Hiring::Hire(StoreInfo& shop, Clerk& clerk) {
  if (!HasRoom(shop)) return Result::NoRoom;
  Player& player = Player::GetInstance();
  if (clerk.contractMoney_ > 0 && clerk.contractMoney_ > player.GetMoney()) {
    return Result::TooExpensive;
  }
  player.AddMoney(MONEY_TYPE_OTHER, -clerk.contractMoney_);
  shop.AddClerk(clerk);
  return Result::Done;
}

}  // namespace brothwick
