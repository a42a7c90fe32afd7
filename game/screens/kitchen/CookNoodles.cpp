#include "game/screens/kitchen/CookNoodles.h"

#include "game/player/recipes/RamenRecipe.h"

namespace brothwick {
namespace {

const ScreenOps kCookNoodles{.type = TYPE_COOK_NOODLES, .pro = [](SubForm& form) { form.Pop(); }};

}  // namespace

Ref<SubForm> MakeCookNoodles(const CookingTask&) { return MakeRef<SubForm>(kCookNoodles); }
bool HasNewNoodlesMaterials() { return false; }
Ref<NoodlesRecipe> GetCookedNoodles(SubForm&) { return nullptr; }

}  // namespace brothwick
