#include "game/shell/AppData.h"

namespace brothwick {

AppData& AppData::GetInstance() {
  static AppData& instance = *new AppData;
  return instance;
}

}  // namespace brothwick
