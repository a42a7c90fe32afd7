#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class RamenRecipe;

namespace data {
class Bowl;
}

// Toppings are laid into the bowl, turned, moved and taken out again. Whatever is changed holds at
// once.
Ref<SubForm> MakeEditTopping(const Ref<RamenRecipe>& ramen, const data::Bowl& bowl);

bool HasNewToppings();  // which the player hasn't looked at yet

}  // namespace brothwick
