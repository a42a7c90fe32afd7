#pragma once

#include "game/data/RallyData.h"

namespace brothwick {

namespace data {
class EnemyStoreModel;
}

// The rally that decides about a rival's shop: he alone against the company, before up to four
// guests, most of whom like the soup that he is known for. They are the same for a month.
data::RallyData MakeRivalBattle(const data::EnemyStoreModel& rival);

}  // namespace brothwick
