/*
 * Stands behind the GetInstance of many classes with a single AppData object, which hands itself
 * out as one of its bases or passes on a member. Callers thus need to know only the class that
 * they ask for. The rest reads and writes settings kept in it.
 */
#include "game/records/AppData.h"

#include "framework/io/Encrypter.h"
#include "framework/io/RecordStore.h"
#include "game/player/Player.h"
#include "game/records/RecordKey.h"
#include "game/surface/GamePad.h"

namespace brothwick {

AppData& AppData::GetInstance() {
  // Made on first use and never deleted, so it can still be reached while other statics are
  // destroyed at exit.
  static AppData& instance = *new AppData;
  return instance;
}

DataTables& DataTables::GetInstance() { return AppData::GetInstance(); }
ResourcePacks& ResourcePacks::GetInstance() { return AppData::GetInstance(); }
MapEffects& MapEffects::GetInstance() { return AppData::GetInstance(); }
Popups& Popups::GetInstance() { return AppData::GetInstance(); }
People& People::GetInstance() { return AppData::GetInstance().people_; }
Company& Company::GetInstance() { return Player::GetInstance(); }
ShopChain& ShopChain::GetInstance() { return Player::GetInstance(); }
// Company and ShopChain come through here too, so player_ has to be set before any of the three is
// asked for.
Player& Player::GetInstance() { return *Ptr<Player>(AppData::GetInstance().player_); }
const GameDate& GameDate::GetNow() { return AppData::GetInstance().date_; }

void Company::OfferMoneyHighScore() const {
  AppData::GetInstance().SystemRecord::OfferMoneyHighScore(money_, saveName_);
}

void AppData::Init() {
  SetInstance(*this);
  RecordStore::SetResourceFiles(kResourcePacks);
  Encrypter::SetEncryptionKey(kRecordKey);
}

// Outside of a game the setting has no effect.
bool AppData::IsQualityLow() const { return IsPlaying() && settings_.quality == QUALITY_LOW; }

bool AppData::IsFullPadWanted() const {
  // Whatever is stored other than MODE_FULL counts as the plain pad.
  return sysSave_.ints[SYSSAVEI_PADMODE] == GamePad::MODE_FULL;
}

void AppData::WantFullPad(bool isWanted) {
  sysSave_.ints[SYSSAVEI_PADMODE] = isWanted ? GamePad::MODE_FULL : GamePad::MODE_PLAIN;
  TrySaveSystem();
}

}  // namespace brothwick
