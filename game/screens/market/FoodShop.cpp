#include "game/screens/market/FoodShop.h"

#include "game/screens/MessageBox.h"

namespace brothwick {

Ref<SubForm> MakeFoodShop() { return MakeDialog(u"-"); }
bool HasNewFood() { return false; }
Ref<SubForm> MakeFoodShop(FoodTab) { return MakeDialog(u"-"); }

}  // namespace brothwick
