#include "game/screens/ramen/EditTopping.h"

#include "game/player/recipes/RamenRecipe.h"

namespace brothwick {
namespace {

const ScreenOps kEditTopping{.type = TYPE_EDIT_TOPPING_2, .pro = [](SubForm& form) { form.Pop(); }};

}  // namespace

Ref<SubForm> MakeEditTopping(const Ref<RamenRecipe>&, const data::Bowl&) {
  return MakeRef<SubForm>(kEditTopping);
}
bool HasNewToppings() { return false; }

}  // namespace brothwick
