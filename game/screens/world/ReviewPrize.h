#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

namespace data {
class Review;
}

// A review has been won: its prize, then what the jury has to say.
Ref<SubForm> MakeReviewPrize(const data::Review& review);

}  // namespace brothwick
