#include "game/screens/ramen/UseRamenItem.h"

namespace brothwick {
namespace {

const ScreenOps kUseRamenItem{.type = TYPE_USE_RAMEN_ITEM,
                              .pro = [](SubForm& form) { form.Pop(); }};

}  // namespace

Ref<SubForm> MakeUseRamenItem(const Vector<RamenEntry>&, int, data::ItemData&) {
  return MakeRef<SubForm>(kUseRamenItem);
}

}  // namespace brothwick
