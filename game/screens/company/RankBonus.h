#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// What the company can buy with the points of its rank.
Ref<SubForm> MakeRankBonus();
int CountRankBonuses();
bool HasNewRankBonuses();  // which the player hasn't seen yet

}  // namespace brothwick
