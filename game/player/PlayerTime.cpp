/*
 * Moves the maps on, tells whether more than one region has been found, and counts down the items
 * in use.
 */
#include "game/data/DataTables.h"
#include "game/data/Region.h"
#include "game/player/Player.h"

namespace brothwick {

void Player::MapFrame() {
  mainShopMap_->Frame();
  if (CheckEventFlag(FLAG_MAP_CHANGE)) museumShopMap_->Frame();
}

void Player::MapOneHourProcess() {
  for (const Ref<ShopMap>& map : GetShopMaps()) map->MapOneHourProcess();
}

bool Player::CheckDownEnableRegion() {
  return std::ranges::count_if(DataTables::GetInstance().regionList_,
                               [](const auto& region) { return region->IsFound(); }) > 1;
}

void Player::PassUseItemSecond() {
  // Goes from the back, so that a removal doesn't make it skip an item. One with time 2 survives
  // two calls and goes in the third, when its time falls below zero.
  for (int i = useItem_.Size() - 1; i >= 0; i--) {
    if (--useItem_[i].time < 0) useItem_.RemoveElementAt(i);
  }
}

}  // namespace brothwick
