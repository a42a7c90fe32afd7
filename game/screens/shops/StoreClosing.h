#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class StoreInfo;

// A month's end at which a shop in the lane may close. A rival who has earned enough leaves. For a
// branch without money the player can pay, and it stays.
Ref<SubForm> MakeStoreClosing(StoreInfo& shop);

}  // namespace brothwick
