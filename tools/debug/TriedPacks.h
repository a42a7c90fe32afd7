#pragma once

#include "tools/debug/DebugRow.h"

namespace brothwick {

class DebugForm;

// Packs that don't ship yet. A developer fetches them from the game's server and chooses on the
// title whether the game runs with them or with its own. They lie in a record behind the saves.
void AddTriedPacks();
DebugPage ChoosePacks(DebugForm& form);

}  // namespace brothwick
