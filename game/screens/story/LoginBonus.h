#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// Thanks the player for coming back on another day, and shows the medals that he has got for it.
Ref<SubForm> MakeLoginBonus(int medals);

}  // namespace brothwick
