#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// Makes everything that the company cooks a little better, level by level.
Ref<SubForm> MakeUpgradeShop();
bool IsUpgradeShopNew();  // it has opened, and the player hasn't been there yet

}  // namespace brothwick
