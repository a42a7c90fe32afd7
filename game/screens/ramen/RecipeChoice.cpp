#include "game/screens/ramen/RecipeChoice.h"

namespace brothwick {
namespace {

const ScreenOps kNoodlesChoice{.type = TYPE_NOODLES_LIST_2,
                               .pro = [](SubForm& form) { form.Pop(); }};
const ScreenOps kSoupChoice{.type = TYPE_SOUP_LIST_2, .pro = [](SubForm& form) { form.Pop(); }};

}  // namespace

Ref<SubForm> MakeNoodlesChoice(const Vector<Ref<NoodlesRecipe>>&, int, const SoupRecipe&) {
  return MakeRef<SubForm>(kNoodlesChoice);
}
Ref<SubForm> MakeSoupChoice(const Vector<Ref<SoupRecipe>>&, int, const NoodlesRecipe&) {
  return MakeRef<SubForm>(kSoupChoice);
}

}  // namespace brothwick
