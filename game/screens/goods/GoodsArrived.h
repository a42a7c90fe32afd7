#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// The next thing that has come for the player, in a window that hands it over; or why a code brings
// nothing. What he needn't be told is handed over on the way. None when that was all.
Ref<SubForm> MakeGoodsArrived();

}  // namespace brothwick
