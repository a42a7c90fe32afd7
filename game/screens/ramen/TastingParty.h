#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class RamenRecipe;

// All guests of the region taste a new ramen. Each says what he thinks of it and learns from it.
Ref<SubForm> MakeTastingParty(const Ref<RamenRecipe>& ramen);

}  // namespace brothwick
