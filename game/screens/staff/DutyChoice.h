#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class HumanClerk;

// What a clerk does in his shop: he serves or cooks, and large shops split the cooking. The player
// sees how many would do each. Whoever goes back leaves him at what he does.
Ref<SubForm> MakeDutyChoice(HumanClerk& clerk);

}  // namespace brothwick
