#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

namespace data {
class Invest;
class RallyData;
class Region;
class Review;
}  // namespace data

// Small windows that slide in and tell what has come within the player's reach, or that a plan of
// an investor is over.
Ref<SubForm> CreateFindRally(const data::RallyData& rally);
Ref<SubForm> CreateFindReview(const data::Review& review);
Ref<SubForm> CreateFindRegion(const data::Region& region);
Ref<SubForm> CreatePlanFinished(const data::Invest& plan);

}  // namespace brothwick
