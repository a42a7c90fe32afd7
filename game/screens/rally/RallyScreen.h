#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class RamenRecipe;
class StoreInfo;

namespace data {
class RallyData;
}

// A rally, played from the shutter to the prize. The fee is paid already. The rating says how the
// ramen was expected to do: who wins with a worse one learns more.
Ref<SubForm> MakeRally(data::RallyData& rally, const RamenRecipe& ramen, int rating);

// The same against a single rival, for his shop: beaten, he gives it up.
Ref<SubForm> MakeBattle(StoreInfo& rival, const data::RallyData& battle, const RamenRecipe& ramen,
                        int rating);

}  // namespace brothwick
