#include "game/map/ShopMap.h"
#include "game/player/Player.h"

namespace brothwick {

void Player::MapFrame() {
  mainShopMap_->Frame();
  museumShopMap_->Frame();
}

}  // namespace brothwick
