#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// The final result, after all the years that count: each achievement of the company is turned into
// points. When the player has seen the total, the game goes on.
Ref<SubForm> MakeClearPoint();

}  // namespace brothwick
