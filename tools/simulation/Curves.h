#pragma once

#include <string>
#include <utility>
#include <vector>

#include "tools/draw/Picture.h"
#include "tools/simulation/Diary.h"

namespace brothwick::simulation {

// A picture of how all players fare: a field for each figure, in it a line for each player.
draw::Picture DrawCurves(const std::vector<std::pair<std::string, Diary>>& players);

}  // namespace brothwick::simulation
