#include "game/map/ShopChain.h"

#include "game/map/StoreInfo.h"

namespace brothwick {

Vector<Ref<ShopMap>> ShopChain::GetShopMaps() const {
  if (CheckEventFlag(FLAG_MAP_CHANGE)) return {mainShopMap_, museumShopMap_};
  return {mainShopMap_};
}

Vector<Ref<StoreInfo>> ShopChain::GetShops() const {
  Vector<Ref<StoreInfo>> shops;
  for (const Ref<ShopMap>& map : GetShopMaps()) {
    for (const Ref<StoreInfo>& shop : map->stores_) {
      if (!shop->IsEnemyStore()) shops.AddElement(shop);
    }
  }
  return shops;
}

Ptr<ShopMap> ShopChain::GetMap(int mode) const {
  switch (mode) {
    case ShopMap::MODE_MAIN: return mainShopMap_;
    case ShopMap::MODE_MUSEUM: return museumShopMap_;
    default: return nullptr;
  }
}

StoreInfo& ShopChain::GetMainShopInfo() const { return *mainShopMap_->stores_[0]; }

int ShopChain::GetMuseumAllPoplar() const {
  int popular = museumShopMap_->GetBuildPopular();
  for (const Ref<StoreInfo>& store : museumShopMap_->stores_) {
    if (!store->IsEnemyStore()) popular += store->GetStoreParam(STORE_PARAM_POPULAR);
  }
  return popular;
}

void ShopChain::MapFrame() {
  mainShopMap_->Frame();
  if (CheckEventFlag(FLAG_MAP_CHANGE)) museumShopMap_->Frame();
}

void ShopChain::MapOneHourProcess() {
  for (const Ref<ShopMap>& map : GetShopMaps()) map->MapOneHourProcess();
}

}  // namespace brothwick
