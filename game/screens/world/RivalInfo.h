#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class StoreInfo;

// The shop of a rival: how it does, what it sells, and the way to a battle for it.
Ref<SubForm> MakeRivalInfo(StoreInfo& rival);

}  // namespace brothwick
