#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

class StoreInfo;

// Whom the company could hire, each on his card: for a shop with room, or only to look at.
Ref<SubForm> MakeCandidates(StoreInfo& shop);
Ref<SubForm> MakeCandidates();
bool HasNewCandidates();  // whom the player hasn't seen yet

}  // namespace brothwick
