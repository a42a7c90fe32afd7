#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

class HumanClerk;
class RamenRecipe;

// The items that could make a ramen better.
Ref<SubForm> MakeRamenItems(const Ref<RamenRecipe>& ramen);
// The items that could make a clerk better.
Ref<SubForm> MakeClerkItems(HumanClerk& clerk);

}  // namespace brothwick
