#include "game/player/Player.h"

#include "game/data/Region.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/shell/AppData.h"

namespace brothwick {

Player::Player() {
  eventFlag_.fill(Lib::NO);
  for (const EventFlag flag :
       {FLAG_OPEN_VORAZUR, FLAG_FIND_VORAZUR, FLAG_OPEN_ITEM_SHOP, FLAG_FIND_ITEM_SHOP}) {
    EventFlagOn(flag);
  }
}

void Player::NewGame() {
  mainShopMap_ = ShopMap::Create(ShopMap::MODE_MAIN, AppData::GetInstance().regionList_[0]->mapID_);
  museumShopMap_ = ShopMap::Create(ShopMap::MODE_MUSEUM, 0);
  mainShopMap_->stores_[0]->SoupCharge();
}

void Player::Save(OutputStream& out) {
  Fields(SaveArchive(out));
  mainShopMap_->Save(out);
  museumShopMap_->Save(out);
}

void Player::Load(InputStream& in) {
  Fields(LoadArchive(in));
  mainShopMap_ = MakeRef<ShopMap>();
  mainShopMap_->Load(in);
  museumShopMap_ = MakeRef<ShopMap>();
  museumShopMap_->Load(in);
}

void Player::MapFrame() {
  mainShopMap_->Frame();
  museumShopMap_->Frame();
}

}  // namespace brothwick
