#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

namespace data {
class RallyData;
class Region;
class Review;
}  // namespace data

// Small windows that slide in and tell what has come within the player's reach.
Ref<SubForm> CreateFindRally(const data::RallyData& rally);
Ref<SubForm> CreateFindReview(const data::Review& review);
Ref<SubForm> CreateFindRegion(const data::Region& region);

}  // namespace brothwick
