#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// The lane of the branches is discovered, and the first branch in it gets its staff and a menu.
Ref<SubForm> MakeLaneOpening();

}  // namespace brothwick
