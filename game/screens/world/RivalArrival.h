#pragma once

#include "game/map/RivalSite.h"
#include "game/screens/SubForm.h"

namespace brothwick {

// A rival opens in the hall: the player is led there and sees his shop go up.
Ref<SubForm> MakeRivalArrival(const RivalSite& site);

}  // namespace brothwick
