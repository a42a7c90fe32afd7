#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// All that the player can do besides watching: five buttons along the lower edge of the map, and
// above them the window of the chosen one.
Ref<SubForm> MakeMainMenu();

}  // namespace brothwick
