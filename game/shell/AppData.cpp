#include "game/shell/AppData.h"

#include "framework/io/Encrypter.h"
#include "framework/io/RecordStore.h"
#include "game/shell/RecordKey.h"

namespace brothwick {

AppData& AppData::GetInstance() {
  static AppData& instance = *new AppData;
  return instance;
}

void AppData::Init() {
  RecordStore::SetResourceFiles(kResourcePacks);
  Encrypter::SetEncryptionKey(kRecordKey);
}

int AppData::GetSecondOfDay() const { return save_.ints[SAVEI_SEC]; }

RenderQuality AppData::GetQuality() const {
  return IsPlaying() ? static_cast<RenderQuality>(save_.ints[SAVEI_QUALITY]) : QUALITY_MIDDLE;
}

}  // namespace brothwick
