#include "game/screens/ramen/MaterialExp.h"

#include "game/player/recipes/RamenRecipe.h"
#include "game/screens/company/AddExp.h"

namespace brothwick {

Ref<SubForm> MakeMaterialExp(int exp, const Ref<RamenRecipe>&) { return MakeAddExp(exp); }

}  // namespace brothwick
