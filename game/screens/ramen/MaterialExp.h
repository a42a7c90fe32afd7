#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

class RamenRecipe;

// What has been learned from making a ramen: the company gains the experience, and so does each
// material of home-made noodles and soups.
Ref<SubForm> MakeMaterialExp(int exp, const Ref<RamenRecipe>& ramen);

}  // namespace brothwick
