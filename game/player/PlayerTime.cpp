#include "game/map/ShopMap.h"
#include "game/player/Player.h"

namespace brothwick {

void Player::MapFrame() {
  mainShopMap_->Frame();
  museumShopMap_->Frame();
}

void Player::PassUseItemSecond() {
  for (int i = useItem_.Size() - 1; i >= 0; i--) {
    if (--useItem_[i].time < 0) useItem_.RemoveElementAt(i);
  }
}

}  // namespace brothwick
