#include "game/screens/world/RivalInfo.h"

#include "game/screens/MessageBox.h"

namespace brothwick {

Ref<SubForm> MakeRivalInfo(StoreInfo&) { return MakeDialog(u"-"); }

}  // namespace brothwick
