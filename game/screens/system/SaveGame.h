#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// Saves the game and says how it went.
Ref<SubForm> MakeSaveGame();
// Saves it beside the player's own saves, and says something only when that fails.
Ref<SubForm> MakeAutoSave();

// For the player, with a reason where he can do something about it.
String ExplainLostSave(const std::exception& error);

}  // namespace brothwick
