#include "game/screens/world/ReviewPrize.h"

namespace brothwick {

Ref<SubForm> MakeReviewPrize(const data::Review&) { return nullptr; }

}  // namespace brothwick
