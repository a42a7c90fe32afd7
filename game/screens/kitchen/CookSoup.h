#pragma once

#include "game/forms/SubForm.h"
#include "game/screens/kitchen/CookingTask.h"

namespace brothwick {

// Materials go into the pot one by one. Each gives the soup its values, more of them where it goes
// well with what is there already.
Ref<SubForm> MakeCookSoup(const CookingTask& task = {});

bool HasNewSoupMaterials();  // which the player hasn't looked at yet

Ref<SoupRecipe> GetCookedSoup(SubForm& kitchen);  // none when the player went back or threw it away

}  // namespace brothwick
