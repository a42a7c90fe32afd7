#include "game/records/AppData.h"

#include "framework/io/Encrypter.h"
#include "framework/io/RecordStore.h"
#include "game/player/Player.h"
#include "game/records/RecordKey.h"
#include "game/shell/LibServer.h"
#include "game/surface/GamePad.h"
#include "host/Host.h"
#include "host/Settings.h"

namespace brothwick {

namespace {

String GetSetting(const char* key) {
  return FromUtf8(host::Host::Get().GetSettings().GetText(key).value_or(""));
}

}  // namespace

AppData& AppData::GetInstance() {
  static AppData& instance = *new AppData;
  return instance;
}

DataTables& DataTables::GetInstance() { return AppData::GetInstance(); }
ResourcePacks& ResourcePacks::GetInstance() { return AppData::GetInstance(); }
MapEffects& MapEffects::GetInstance() { return AppData::GetInstance(); }
Popups& Popups::GetInstance() { return AppData::GetInstance(); }
People& People::GetInstance() { return AppData::GetInstance().people_; }
Player& Player::GetInstance() { return *Ptr<Player>(AppData::GetInstance().player_); }
const GameDate& GameDate::GetNow() { return AppData::GetInstance().date_; }

void Player::OfferMoneyHighScore() const {
  AppData::GetInstance().SystemRecord::OfferMoneyHighScore(money_, saveName_);
}

void AppData::Init() {
  SetInstance(*this);
  RecordStore::SetResourceFiles(kResourcePacks);
  Encrypter::SetEncryptionKey(kRecordKey);
  Lib::SetHost(GetSetting("game_server"));
  Lib::SetPortal(GetSetting("portal_server"));
}

RenderQuality AppData::GetQuality() const {
  return IsPlaying() ? static_cast<RenderQuality>(save_.ints[SAVEI_QUALITY]) : QUALITY_MIDDLE;
}

bool AppData::IsFullPadWanted() const {
  return sysSave_.ints[SYSSAVEI_PADMODE] == GamePad::MODE_FULL;
}

void AppData::WantFullPad(bool isWanted) {
  sysSave_.ints[SYSSAVEI_PADMODE] = isWanted ? GamePad::MODE_FULL : GamePad::MODE_PLAIN;
  TrySaveSystem();
}

}  // namespace brothwick
