#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

namespace data {
class ToppingMaterial;
}

// The toppings in stock, one of which is chosen to be sold beside the ramen.
Ref<SubForm> MakeToppingList();

Ptr<data::ToppingMaterial> GetChosenTopping(SubForm& list);  // none when the player went back

}  // namespace brothwick
