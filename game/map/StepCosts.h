#pragma once

#include <array>

#include "game/map/ShopMap.h"

namespace brothwick {

constexpr int ONE_STEP_COST = 10;

// What it costs somebody to step from a cell to each of its neighbours; -1 where he cannot. People
// avoid roads and buildings, and walk faster ways rather than slow ones.
std::array<int16_t, 4> GetStepCosts(const ShopMap& map, const ShopChip& chip);

}  // namespace brothwick
