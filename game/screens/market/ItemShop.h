#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

// Sells items, and buys them back.
Ref<SubForm> MakeItemShop();
bool HasNewItemsOnSale();

}  // namespace brothwick
