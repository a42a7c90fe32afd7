#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// Medals that the player could not hold wait here until he has spent some.
Ref<SubForm> MakeMedalBank();

}  // namespace brothwick
