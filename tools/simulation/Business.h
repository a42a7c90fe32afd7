#pragma once

#include "tools/simulation/Kitchen.h"

namespace brothwick::simulation {

// What all simulated players do beside cooking, as the windows let them. Each act does one thing at
// most, spends no more than it may, and is false when there was nothing to do.
namespace Business {

int64_t GetMonthlyCosts();  // wages, food and upkeep, as far as they are known this month

int64_t GetEnlargingPrice();                 // of the main shop; 0 while nobody offers it
bool Enlarge(int64_t budget);                // the main shop
bool Invest(int64_t budget, Choice choice);  // in any other plan
bool Hire(int64_t budget, Choice choice);    // and shares out the work anew
bool Furnish();  // with an appliance that lies in stock, or in an empty place
bool Upgrade(int64_t budget, Choice choice);
bool SpendRankPoints(Choice choice);
bool TakeExam(int64_t budget);

bool Build(int64_t budget, Choice choice);  // beside the branch
bool CareForRegion(int64_t budget);         // when it grows tired: with an item, or by moving

// With the ramen that has the best chances there, which are 0 to 3: see ForeseeRally.
bool EnterRally(int64_t budget, int leastChance);
bool ChallengeRival(int64_t budget, int leastChance);
bool EnterContest();

}  // namespace Business
}  // namespace brothwick::simulation
