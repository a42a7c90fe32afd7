/*
 * Makes a form that closes itself the first time its step runs; the recipe handed in is not used.
 */
#include "game/screens/shops/ItemList.h"

#include "game/player/recipes/RamenRecipe.h"

namespace brothwick {
namespace {

const ScreenOps kItemList{.type = TYPE_ITEM_LIST, .pro = [](SubForm& form) { form.Pop(); }};

}  // namespace

Ref<SubForm> MakeRamenItems(const Ref<RamenRecipe>&) { return MakeRef<SubForm>(kItemList); }

}  // namespace brothwick
