#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

// What the company can buy with the points of its rank.
Ref<SubForm> MakeRankBonus();

}  // namespace brothwick
