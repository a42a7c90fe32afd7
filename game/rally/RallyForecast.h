#pragma once

#include "game/data/RallyData.h"

namespace brothwick {

class RamenRecipe;

// How a ramen would do against the strongest rival: 0 hopeless to 3 sure to win.
int ForeseeRally(const RamenRecipe& ramen, const data::RallyData& rally);

}  // namespace brothwick
