#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// Sells items, and buys them back.
Ref<SubForm> MakeItemShop();
bool HasNewItemsOnSale();

}  // namespace brothwick
