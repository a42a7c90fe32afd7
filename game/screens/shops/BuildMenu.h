#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

// All that can be built on the second map: branches, buildings and floors, with what each costs and
// brings. Choosing one closes the menu, and the map waits for a place.
Ref<SubForm> MakeBuildMenu();

}  // namespace brothwick
