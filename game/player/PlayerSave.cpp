#include "game/data/Region.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"

namespace brothwick {

void Player::NewGame() {
  mainShopMap_ = ShopMap::Create(ShopMap::MODE_MAIN, GetRegion().mapID_);
  museumShopMap_ = ShopMap::Create(ShopMap::MODE_MUSEUM, 0);
  mainShopMap_->stores_[0]->SoupCharge();
}

template <class Archive>
void Player::Fields(Archive archive) {
  PlayerBase::Fields(archive);
  archive(money_, saveName_, humanName_);
  archive.List(delayEventStock_);
  archive(researchPoint_, moneyTable_, eventFlag_, regionIndex_, managementRank_, managementExp_,
          managementRankUpNum_, managementRankPoint_);
  archive.List(useItem_);
  archive(count_, state_, findInvest_, gradeRankIndex_);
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

void Player::SaveTakeData(OutputStream& out) {
  SaveArchive archive(out);
  archive(count_[COUNT_CREATE_NOODLE], count_[COUNT_CREATE_SOUP], count_[COUNT_CREATE_RAMEN]);
}

void Player::LoadTakeData(InputStream& in) {
  LoadArchive archive(in);
  archive(count_[COUNT_CREATE_NOODLE], count_[COUNT_CREATE_SOUP], count_[COUNT_CREATE_RAMEN]);
  EventFlagOn(FLAG_USE_TAKE_DATA);
}

}  // namespace brothwick
