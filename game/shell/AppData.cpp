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

}  // namespace brothwick
