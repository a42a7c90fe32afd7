#pragma once

#include "game/forms/SubForm.h"
#include "game/screens/kitchen/CookingTask.h"

namespace brothwick {

class RamenRecipe;

// Noodles and a soup become a ramen. Those that the player has none of are bought in packets. The
// ramen stands in the company's book then; whoever opened the window may put it on a menu.
Ref<SubForm> MakeCookRamen(const CookingTask& task = {});

bool HasNewIngredients();  // which the player hasn't looked at yet

Ref<RamenRecipe> GetCookedRamen(SubForm& kitchen);  // none when the player went back

}  // namespace brothwick
