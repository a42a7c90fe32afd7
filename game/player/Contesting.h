#pragma once

#include <optional>

#include "game/data/Contest.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// Contests in which the whole company is judged by one figure.
namespace Contesting {

int GetScore(const data::Contest::Block& level);  // as it stands today

Vector<Ptr<data::Contest::Block>> GetOpenLevels();  // one of each contest at most
Ptr<data::Contest::Block> FindNearestLevel();       // of them the one that least is missing for
void Enter(const data::Contest::Block& level);

// Closes the entry: none when there was none. The level keeps the score, the place and, when it was
// high enough, the victory. What follows from it happens on the map.
struct Verdict {
  Ptr<data::Contest::Block> level;
  int lastRank = -1;  // none before the first time
};
std::optional<Verdict> Judge();

}  // namespace Contesting
}  // namespace brothwick
