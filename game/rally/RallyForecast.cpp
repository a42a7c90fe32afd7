#include "game/rally/RallyForecast.h"

#include <cmath>
#include <vector>

#include "game/data/DataTables.h"
#include "game/data/EnemyStoreModel.h"
#include "game/rally/Rally.h"

namespace brothwick {
namespace {

// How many bowls a stand sells, as a part of all that it can serve. Fame brings it its share of the
// guests. In a large crowd its line is full all the same, and nobody overlooks it altogether.
float GetSales(int popular, int popularOfAll, const data::RallyData& rally) {
  constexpr float kLeast = 0.5f, kRoom = 2.5f, kServed = 2.6f;
  const int stands = 1 + rally.rivals_.Length();
  const float share = static_cast<float>(stands * popular) / static_cast<float>(popularOfAll);
  const float guests =
      std::max(share, kLeast) * static_cast<float>(Rally::GetCrowd(rally)) / kServed;
  return std::pow(1 + std::pow(guests, -kRoom), -1 / kRoom);
}

// What a bowl brings: what the guests think of it, and what their mood adds, which charisma lifts
// up to a point.
float GetWorth(const RallyBowl& bowl, const data::RallyData& rally) {
  constexpr float kMood = 3, kCharismaPerPoint = 75;
  constexpr int kMostCharisma = 1000;
  return static_cast<float>(bowl.GetPoints(rally)) / static_cast<float>(rally.guest_.Size()) +
         kMood + static_cast<float>(std::min(bowl.charisma_, kMostCharisma)) / kCharismaPerPoint;
}

}  // namespace

// Bowls sold, times what each of them brings. Of 90,000 fights without a command next to none was
// won below the first limit, then one of four, four of five, and from the last one on nearly all:
// in the first year as in the last, and in hard mode.
RallyOdds ForeseeRally(const RamenRecipe& ramen, const data::RallyData& rally) {
  constexpr std::array kLimits = {0.8f, 0.98f, 1.22f};
  constexpr float kFarMore = 9.99f;
  if (rally.guest_.IsEmpty()) return {};
  const RallyBowl ours(ramen);
  std::vector<RallyBowl> rivals;
  int popular = std::max(ours.popular_, 1);
  for (const int rival : rally.rivals_) {
    rivals.emplace_back(*DataTables::GetInstance().enemyStoreList_[rival]);
    popular += rivals.back().popular_;
  }
  const auto getResult = [&](const RallyBowl& bowl) {
    return GetSales(bowl.popular_, popular, rally) * GetWorth(bowl, rally);
  };
  const float result = getResult(ours);
  float lead = kFarMore;
  for (const RallyBowl& theirs : rivals) lead = std::min(lead, result / getResult(theirs));
  const auto reached = std::ranges::count_if(kLimits, [&](float limit) { return lead >= limit; });
  return {.rating = static_cast<int>(reached), .pointsOf100 = Truncate(lead * 100)};
}

}  // namespace brothwick
