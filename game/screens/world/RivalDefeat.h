#pragma once

#include "game/forms/SubForm.h"
#include "game/player/Spoils.h"

namespace brothwick {

// A rival gives up, at a month's end or after a battle: the player is led to his shop, sees it
// fall, and wins what is left of it.
Ref<SubForm> MakeRivalDefeat(StoreInfo& rival, std::optional<WonBattle> battle = {});

}  // namespace brothwick
