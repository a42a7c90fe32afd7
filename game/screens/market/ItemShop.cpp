#include "game/screens/market/ItemShop.h"

#include "game/screens/MessageBox.h"

namespace brothwick {

Ref<SubForm> MakeItemShop() { return MakeDialog(u"-"); }
bool HasNewGoods() { return false; }

}  // namespace brothwick
