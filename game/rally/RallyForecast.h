#pragma once

#include "game/data/RallyData.h"

namespace brothwick {

class RamenRecipe;

// How a ramen would do against the strongest rival.
struct RallyOdds {
  int rating = 0;       // 0 hopeless to 3 sure to win
  int pointsOf100 = 0;  // that it would have for each 100 of the rival's
};
RallyOdds ForeseeRally(const RamenRecipe& ramen, const data::RallyData& rally);

}  // namespace brothwick
