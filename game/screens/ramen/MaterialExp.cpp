#include "game/screens/ramen/MaterialExp.h"

#include "game/player/recipes/RamenRecipe.h"

namespace brothwick {
namespace {

const ScreenOps kMaterialExp{.type = TYPE_ADD_ALL_EXP, .pro = [](SubForm& form) { form.Pop(); }};

}  // namespace

Ref<SubForm> MakeMaterialExp(int, const Ref<RamenRecipe>&) {
  return MakeRef<SubForm>(kMaterialExp);
}

}  // namespace brothwick
