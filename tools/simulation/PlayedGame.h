#pragma once

#include <cstdint>

#include "game/data/PlayerIds.h"
#include "tools/simulation/Diary.h"

namespace brothwick::simulation {

class SimulatedPlayer;

// Plays a new game for so many years, with the whole story. A program can do that only once.
Diary PlayGame(SimulatedPlayer& player, GameMode mode, int years, int64_t seed);

}  // namespace brothwick::simulation
