/*
 * Creates the one game object, tells records and servers what they need before the first form, and
 * answers questions of its bases from the saved game.
 */
#include "game/shell/AppData.h"

#include "framework/io/Encrypter.h"
#include "framework/io/RecordStore.h"
#include "game/shell/LibServer.h"
#include "game/shell/RecordKey.h"
#include "host/Host.h"
#include "host/Settings.h"

namespace brothwick {

namespace {

String GetSetting(const char* key) {
  return FromUtf8(host::Host::Get().GetSettings().GetText(key).value_or(""));
}

}  // namespace

AppData& AppData::GetInstance() {
  // Made with new and never deleted, so it is still there for whatever runs while the program
  // ends.
  static AppData& instance = *new AppData;
  return instance;
}

void AppData::Init() {
  RecordStore::SetResourceFiles(kResourcePacks);
  Encrypter::SetEncryptionKey(kRecordKey);
  Lib::SetHost(GetSetting("game_server"));
  Lib::SetPortal(GetSetting("portal_server"));
}

int AppData::GetSecondOfDay() const { return save_.ints[SAVEI_SEC]; }

RenderQuality AppData::GetQuality() const {
  return IsPlaying() ? static_cast<RenderQuality>(save_.ints[SAVEI_QUALITY]) : QUALITY_MIDDLE;
}

}  // namespace brothwick
