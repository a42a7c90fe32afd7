#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class StoreInfo;

// Whom the company could hire, each on his card. A shop without room for them only lets the player
// look.
Ref<SubForm> MakeCandidates(StoreInfo& shop);
bool HasNewCandidates();  // whom the player hasn't seen yet

}  // namespace brothwick
