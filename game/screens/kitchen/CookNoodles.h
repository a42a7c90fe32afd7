#pragma once

#include "game/forms/SubForm.h"
#include "game/screens/kitchen/CookingTask.h"

namespace brothwick {

// Flour, brine, water and a shape go into the noodle machine. How well it kneads them is a matter
// of luck.
Ref<SubForm> MakeCookNoodles(const CookingTask& task = {});

bool HasNewNoodlesMaterials();  // which the player hasn't looked at yet

// None when the player went back or threw them away.
Ref<NoodlesRecipe> GetCookedNoodles(SubForm& kitchen);

}  // namespace brothwick
