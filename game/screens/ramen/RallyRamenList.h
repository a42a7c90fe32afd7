#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class RamenRecipe;

namespace data {
class RallyData;
}

// All ramen of the company, the most promising first, to choose which one enters a rally. Before it
// does, it can get toppings and items. The player can leaf through the rallies meanwhile.
Ref<SubForm> MakeRallyRamenList(const Vector<Ptr<data::RallyData>>& rallies, int shown);

struct RallyChoice {
  Ref<RamenRecipe> ramen;  // none when the player went back
  int rating = 0;          // see ForeseeRally
  int rally = 0;           // of the list
};
RallyChoice GetRallyChoice(SubForm& list);

}  // namespace brothwick
