#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// What the store sells for real money. Only where there is a store.
Ref<SubForm> MakeMedalShop();

}  // namespace brothwick
