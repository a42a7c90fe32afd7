#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

class RamenRecipe;

// The items that could make a ramen better.
Ref<SubForm> MakeRamenItems(const Ref<RamenRecipe>& ramen);

}  // namespace brothwick
