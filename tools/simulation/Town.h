#pragma once

#include <cstdint>

#include "tools/simulation/Choice.h"

namespace brothwick::data {
class RallyData;
}

namespace brothwick::simulation {

// What all simulated players do outside their main shop, as the windows let them. Each act does one
// thing at most, spends no more than it may, and is false when there was nothing to do.
namespace Town {

bool OpenBranch(int64_t budget);            // on the lane
bool Build(int64_t budget, Choice choice);  // beside the branches
bool Improve(int64_t budget);               // a building
// When so many per cent or less are left of its life or its appetite.
bool CareForRegion(int64_t budget, int leastRatio);
bool MoveOn(int64_t budget);  // to guests who pay more

int64_t GetNextPlacePrice();  // of a branch or a better region that is open to him; 0 without any

// With the ramen that has the best chances there, which are 0 to 3: see ForeseeRally.
bool EnterRally(int64_t budget, int leastChance);
bool ChallengeRival(int64_t budget, int leastChance);
bool EnterContest();

// How many of a hundred fights his best ramen would win there.
struct Odds {
  int withCommands = 0, without = 0;
};
Odds Try(const data::RallyData& rally);

}  // namespace Town
}  // namespace brothwick::simulation
