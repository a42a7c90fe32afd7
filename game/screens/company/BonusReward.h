#pragma once

#include "game/data/Rank.h"
#include "game/forms/SubForm.h"

namespace brothwick {

// Celebrates a bonus of the company's rank, bought so many times. It is paid when the player goes
// on.
Ref<SubForm> MakeBonusReward(data::Rank::Data& bonus, int times);

}  // namespace brothwick
