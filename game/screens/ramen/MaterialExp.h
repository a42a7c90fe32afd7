#pragma once

#include "game/forms/SubForm.h"
#include "game/player/cooking/MaterialGrowth.h"

namespace brothwick {

// Tells what has been learned from making a ramen: first by the company, then by its materials.
Ref<SubForm> MakeMaterialExp(int exp, const Vector<MaterialGrowth>& growths);

}  // namespace brothwick
