#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// The records of all games on this device: the most clear points and the most money.
Ref<SubForm> MakeHighScore();

}  // namespace brothwick
