#include "game/rally/RallyForecast.h"

#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/data/EnemyStoreModel.h"
#include "game/rally/RallyBowl.h"

namespace brothwick {
namespace {

using data::EnemyStoreModel;
using data::RallyData;

Ptr<const EnemyStoreModel> FindStrongestRival(const RallyData& rally, GameMode mode) {
  const auto& rivals = DataTables::GetInstance().enemyStoreList_;
  const auto getStrength = [&](int row) {
    return rivals[row]->GetRallyParam(EnemyStoreModel::PARAM_FLAVOR, mode);
  };
  const auto strongest = std::ranges::max_element(rally.rivals_, {}, getStrength);
  if (strongest == rally.rivals_.end()) return {};
  return rivals[*strongest];
}

// The special guest counts for more, if he is asked.
enum class Special { Same, Weighty };
int GetAveragePoints(const RallyBowl& bowl, const RallyData& rally, Special special) {
  const RallyTaste taste = GetRallyTaste(rally);
  int sum = 0;
  for (const RallyData::Guest& guest : rally.guest_) {
    const int points =
        bowl.Judge(*DataTables::GetInstance().customerList_[guest.customer], taste).points;
    const bool isWeighty = special == Special::Weighty && guest.kind == RallyData::Guest::SPECIAL;
    sum += isWeighty ? points * 15 / 10 : points;
  }
  return sum / rally.guest_.Size();
}

}  // namespace

int ForeseeRally(const RamenRecipe& ramen, const RallyData& rally, GameMode mode) {
  const Ptr<const EnemyStoreModel> rival = FindStrongestRival(rally, mode);
  if (!rival || rally.guest_.IsEmpty()) return 0;
  const RallyBowl ours(ramen), theirs(*rival, mode);
  if (theirs.popular_ <= 0) return 0;

  const int points = GetAveragePoints(ours, rally, Special::Weighty) * 100 /
                     GetAveragePoints(theirs, rally, Special::Same);
  // So many come to a battle that both stands are always full, and only a bowl's worth counts.
  if (rally.isBattle_) return points >= 100 ? 3 : points >= 85 ? 2 : points >= 70 ? 1 : 0;

  const int strength = ours.popular_ * 100 / theirs.popular_;
  const int chance = strength >= 120 ? 3 : strength >= 80 ? 2 : strength >= 40 ? 1 : 0;
  return std::max(chance - (points < 70) - (points < 50), 0);
}

}  // namespace brothwick
