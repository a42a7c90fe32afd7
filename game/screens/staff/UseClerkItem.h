#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

class HumanClerk;

// The items that make a clerk better for good. He gets as many pieces of one as the player wants.
Ref<SubForm> MakeClerkItems(HumanClerk& clerk);

}  // namespace brothwick
