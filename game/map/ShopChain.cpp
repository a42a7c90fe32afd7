/*
 * Treats the company's two maps as one and drives both with the clock. FLAG_MAP_CHANGE decides
 * whether the second map takes part: GetShopMaps leaves it out until the flag is set, and GetShops
 * and the hourly pass build on that list, while GetMap and GetMuseumAllPoplar reach it regardless.
 */
#include "game/map/ShopChain.h"

#include "game/map/StoreInfo.h"
#include "game/map/people/HumanCustomer.h"
#include "game/map/people/People.h"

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

// The main shop is known by its position alone, so it has to stay first in stores_, and the list
// must not be empty.
StoreInfo& ShopChain::GetMainShopInfo() const { return *mainShopMap_->stores_[0]; }

int ShopChain::GetMuseumAllPoplar() const {
  int popular = museumShopMap_->GetBuildPopular();
  for (const Ref<StoreInfo>& store : museumShopMap_->stores_) {
    if (!store->IsEnemyStore()) popular += store->GetStoreParam(STORE_PARAM_POPULAR);
  }
  return popular;
}

void ShopChain::RenameRamen(RamenRecipe& ramen, const String& name) {
  // Tickets, shows and stocked events know a ramen by the text of its name, so the old one is
  // copied before it is overwritten and then replaced wherever it still matches.
  const String before = ramen.GetName();
  ramen.name_ = name;
  for (const Ref<HumanCustomer>& guest : People::GetInstance().GetCustomers()) {
    if (guest->ticket_ && guest->ticket_->name_ == before) guest->ticket_->name_ = name;
  }
  shows_.RenameRamen(before, name);
  for (DelayEvent& event : delayEventStock_) {
    if (event.repParam_ == before) event.repParam_ = name;
  }
}

void ShopChain::MapFrame() {
  mainShopMap_->Frame();
  if (CheckEventFlag(FLAG_MAP_CHANGE)) museumShopMap_->Frame();
}

void ShopChain::MapOneHourProcess() {
  for (const Ref<ShopMap>& map : GetShopMaps()) map->MapOneHourProcess();
}

}  // namespace brothwick
