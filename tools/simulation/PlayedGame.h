#pragma once

#include <cstdint>
#include <filesystem>

#include "game/data/PlayerIds.h"
#include "tools/simulation/Diary.h"

namespace brothwick::simulation {

class SimulatedPlayer;

// Plays a new game for so many years, with the whole story. A program can do that only once. In the
// folder, if one is named, each month leaves the player's files, as in "3-4" for the third April.
Diary PlayGame(SimulatedPlayer& player, GameMode mode, int years, int64_t seed,
               const std::filesystem::path& saves);

}  // namespace brothwick::simulation
