#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// The shop that takes medals.
Ref<SubForm> MakeExtraShop();
bool HasNewGoods();

}  // namespace brothwick
