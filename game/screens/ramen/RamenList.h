#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

class RamenRecipe;
class StoreInfo;

// The company's book of ramen, from which one is chosen for the menu of a shop. It stays in the
// book: whoever opened the list takes it.
Ref<SubForm> MakeRamenList(const StoreInfo& shop);

Ref<RamenRecipe> GetChosenRamen(SubForm& list);  // none when the player went back

}  // namespace brothwick
