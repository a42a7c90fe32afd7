#pragma once

#include <optional>

#include "runtime/compat/Text.h"

namespace brothwick {

class EnemyStore;

// What the main shop lacks most, for the month's report; none where all is well. Beside it stands
// how many more guests have come than the month before, as in "+4".
std::optional<String> AdviseMainShop(StringView moreGuests);

// The most that a rival takes off a value of its ramen, per cent.
int GetLossTo(const EnemyStore& rival);

}  // namespace brothwick
