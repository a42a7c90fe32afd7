#include "game/screens/kitchen/RecipeDetail.h"

namespace brothwick {
namespace {

const ScreenOps kNoodlesDetail{.type = TYPE_NOODLES_DETAIL,
                               .pro = [](SubForm& form) { form.Pop(); }};
const ScreenOps kSoupDetail{.type = TYPE_SOUP_DETAIL, .pro = [](SubForm& form) { form.Pop(); }};

}  // namespace

Ref<SubForm> MakeNoodlesDetail(const Vector<Ref<NoodlesRecipe>>&, int, RecipeUse) {
  return MakeRef<SubForm>(kNoodlesDetail);
}
Ref<SubForm> MakeSoupDetail(const Vector<Ref<SoupRecipe>>&, int, RecipeUse) {
  return MakeRef<SubForm>(kSoupDetail);
}

}  // namespace brothwick
