#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class RamenRecipe;
class StoreInfo;

// What one of the company's shops sells. A ramen comes from the book or straight from the kitchen,
// and goes back into the book. One that has just been cooked for it stays the first one there.
Ref<SubForm> MakeMenuEdit(StoreInfo& shop);
Ref<SubForm> MakeMenuEdit(StoreInfo& shop, const Ref<RamenRecipe>& fresh);

}  // namespace brothwick
