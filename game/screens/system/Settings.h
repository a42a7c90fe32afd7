#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// The player's settings: the volumes, and during a game how it looks and how fast it runs. Each
// change holds at once.
Ref<SubForm> MakeSettings();

}  // namespace brothwick
