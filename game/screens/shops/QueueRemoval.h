#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class StoreInfo;

// Takes up the floor on which a branch's guests queue, from its end on. One piece stays.
Ref<SubForm> MakeQueueRemoval(StoreInfo& branch);

}  // namespace brothwick
