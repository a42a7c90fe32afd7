#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

// Saves the game and says how it went.
Ref<SubForm> MakeSaveGame();

}  // namespace brothwick
