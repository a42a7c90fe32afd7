#include "game/screens/kitchen/CookSoup.h"

#include "game/player/recipes/RamenRecipe.h"

namespace brothwick {
namespace {

const ScreenOps kCookSoup{.type = TYPE_COOK_SOUP, .pro = [](SubForm& form) { form.Pop(); }};

}  // namespace

Ref<SubForm> MakeCookSoup(const CookingTask&) { return MakeRef<SubForm>(kCookSoup); }
bool HasNewSoupMaterials() { return false; }
Ref<SoupRecipe> GetCookedSoup(SubForm&) { return nullptr; }

}  // namespace brothwick
