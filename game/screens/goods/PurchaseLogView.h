#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// What was bought for real money, and when. The player may have it forgotten.
Ref<SubForm> MakePurchaseLogView();

}  // namespace brothwick
