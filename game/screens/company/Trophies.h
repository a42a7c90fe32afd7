#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// All goals that the player knows of, what each brings, and when it was reached.
Ref<SubForm> MakeTrophies();
bool HasNewTrophies();  // which the player hasn't seen yet

}  // namespace brothwick
