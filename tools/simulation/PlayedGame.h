#pragma once

#include <cstdint>

#include "tools/simulation/Diary.h"

namespace brothwick::simulation {

class SimulatedPlayer;

// Plays a new game for so many years, with the whole story. A program can do that only once.
Diary PlayGame(SimulatedPlayer& player, int years, int64_t seed);

}  // namespace brothwick::simulation
