/*
 * Both makers leave their arguments unused and hand back a message dialog that shows a single
 * dash.
 */
#include "game/screens/world/RallyScreen.h"

#include "game/screens/MessageBox.h"

namespace brothwick {

Ref<SubForm> MakeRally(data::RallyData&, const RamenRecipe&, int) { return MakeDialog(u"-"); }
Ref<SubForm> MakeBattle(StoreInfo&, const data::RallyData&, const RamenRecipe&, int) {
  return MakeDialog(u"-");
}

}  // namespace brothwick
