/*
 * Turns the state of a company into points for its final result. Of fills in the figures: four
 * come ready from the player and the tables, the clerks' and the shops' are summed shop by shop.
 * GetPoints weighs one figure, and GetTotal adds up the weighted ones.
 */
#include "game/player/ClearPoints.h"

#include "game/data/Clerk.h"
#include "game/data/DataTables.h"
#include "game/data/RallyData.h"
#include "game/data/Region.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/Player.h"

namespace brothwick {

ClearPoints ClearPoints::Of(const Player& player) {
  const DataTables& tables = DataTables::GetInstance();
  ClearPoints reached{{player.GetGrade(), data::CountRallyWins(tables.rallyList_),
                       data::CountRegulars(tables.regionList_),
                       data::SumCustomerLevels(tables.regionList_)}};
  for (const Ref<StoreInfo>& shop : player.GetShops()) {
    for (const Ptr<HumanClerk>& clerk : shop->clerk_) {
      for (int type = 0; type < CLERK_PARAM_END; type++) {
        reached.values[CLERKS] += clerk->clerk_->GetParam(static_cast<ClerkParam>(type));
      }
    }
    reached.values[SHOPS] += shop->GetStoreParam(STORE_PARAM_POPULAR);
    reached.values[SHOPS] += shop->GetStoreParam(STORE_PARAM_CHARISMA);
  }
  return reached;
}

int64_t ClearPoints::GetPoints(Achievement achievement) const {
  // The factors stand in the order of Achievement, so a change to one order needs the same change
  // in the other. Grade 3 and 2 rallies give 3 * 5000 + 2 * 1000 = 17000 points.
  constexpr std::array<int64_t, ACHIEVEMENT_END> kWorth = {5000, 1000, 500, 30, 1, 10};
  return values.at(achievement) * kWorth.at(achievement);
}

int64_t ClearPoints::GetTotal() const {
  int64_t total = 0;
  for (int i = 0; i < ACHIEVEMENT_END; i++) total += GetPoints(static_cast<Achievement>(i));
  return total;
}

}  // namespace brothwick
