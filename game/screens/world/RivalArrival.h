#pragma once

#include "game/forms/SubForm.h"
#include "game/map/RivalSite.h"

namespace brothwick {

// A rival opens in the lane: the player is led there and sees his shop go up.
Ref<SubForm> MakeRivalArrival(const RivalSite& site);

}  // namespace brothwick
