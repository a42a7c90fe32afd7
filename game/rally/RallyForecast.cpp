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
  constexpr float kLeast = 0.3f, kRoom = 3;
  const int stands = 1 + rally.rivals_.Length();
  const float share = static_cast<float>(stands * popular) / static_cast<float>(popularOfAll);
  const float guests = std::max(share, kLeast) * static_cast<float>(Rally::GetCrowd(rally) - 1) / 2;
  return std::pow(1 + std::pow(guests, -kRoom), -1 / kRoom);
}

}  // namespace

// Bowls sold, times what the guests think of them. Of 90,000 fights without a command none was won
// below the first limit, then one of ten, two of three, and from the last one on nearly all.
int ForeseeRally(const RamenRecipe& ramen, const data::RallyData& rally) {
  constexpr std::array kLimits = {0.65f, 0.9f, 1.3f};
  if (rally.guest_.IsEmpty()) return 0;
  const RallyBowl ours(ramen);
  std::vector<RallyBowl> rivals;
  int popular = std::max(ours.popular_, 1);
  for (const int rival : rally.rivals_) {
    rivals.emplace_back(*DataTables::GetInstance().enemyStoreList_[rival]);
    popular += rivals.back().popular_;
  }
  const auto getResult = [&](const RallyBowl& bowl) {
    return GetSales(bowl.popular_, popular, rally) * static_cast<float>(bowl.GetPoints(rally));
  };
  const float result = getResult(ours);
  return static_cast<int>(std::ranges::count_if(kLimits, [&](float limit) {
    return std::ranges::all_of(
        rivals, [&](const RallyBowl& theirs) { return result >= limit * getResult(theirs); });
  }));
}

}  // namespace brothwick
