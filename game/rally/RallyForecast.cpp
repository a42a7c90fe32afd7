#include "game/rally/RallyForecast.h"

#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/data/EnemyStoreModel.h"
#include "game/rally/Rally.h"

namespace brothwick {
namespace {

int GetPoints(const RallyBowl& bowl, const data::RallyData& rally) {
  const RallyTaste taste = GetRallyTaste(rally);
  int sum = 0;
  for (const data::RallyData::Guest& guest : rally.guest_) {
    sum += bowl.Judge(guest.GetModel(), taste).points;
  }
  return sum;
}

int64_t GetPercent(int ours, int theirs) { return int64_t{100} * ours / std::max(theirs, 1); }

}  // namespace

// Fame brings guests to a stand, but what they think of its bowl decides. So that counts three
// times, and fame more where few come. Of 40,000 fights without a command nearly none was won below
// the first limit, then one of eight, two of three, and from the last one on nearly all.
int ForeseeRally(const RamenRecipe& ramen, const data::RallyData& rally, GameMode mode) {
  constexpr std::array kLimits = {30, 80, 200};
  constexpr int kManyGuests = 4;
  if (rally.guest_.IsEmpty()) return 0;
  const RallyBowl ours(ramen);
  int64_t strength = kLimits.back();
  for (const int rival : rally.rivals_) {
    const RallyBowl theirs(*DataTables::GetInstance().enemyStoreList_[rival], mode);
    const int64_t points = GetPercent(GetPoints(ours, rally), GetPoints(theirs, rally));
    const int64_t fame = GetPercent(ours.popular_, theirs.popular_) *
                         (Rally::GetCrowd(rally) < kManyGuests ? 175 : 100) / 100;
    strength = std::min(strength, fame * points * points * points / 1'000'000);
  }
  return static_cast<int>(
      std::ranges::count_if(kLimits, [&](int limit) { return strength >= limit; }));
}

}  // namespace brothwick
