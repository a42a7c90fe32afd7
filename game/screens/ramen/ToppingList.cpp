#include "game/screens/ramen/ToppingList.h"

#include "game/data/ToppingMaterial.h"

namespace brothwick {
namespace {

const ScreenOps kToppingList{.type = TYPE_TOPPING_LIST, .pro = [](SubForm& form) { form.Pop(); }};

}  // namespace

Ref<SubForm> MakeToppingList() { return MakeRef<SubForm>(kToppingList); }
Ptr<data::ToppingMaterial> GetChosenTopping(SubForm&) { return nullptr; }

}  // namespace brothwick
