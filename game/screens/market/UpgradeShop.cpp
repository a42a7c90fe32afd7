#include "game/screens/market/UpgradeShop.h"

#include "game/screens/MessageBox.h"

namespace brothwick {

Ref<SubForm> MakeUpgradeShop() { return MakeDialog(u"-"); }

}  // namespace brothwick
