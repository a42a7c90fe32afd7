#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class StoreInfo;

// The bowls that the player has. A shop serves its ramen in one of them.
Ref<SubForm> MakeBowlChoice(StoreInfo& shop);
bool HasNewBowls();    // that he hasn't seen yet
bool HasBowlChoice();  // more than one

}  // namespace brothwick
