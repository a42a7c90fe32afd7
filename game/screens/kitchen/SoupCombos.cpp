#include "game/screens/kitchen/SoupCombos.h"

namespace brothwick {
namespace {

const ScreenOps kSoupCombos{.type = TYPE_SOUP_COMBO_LIST, .pro = [](SubForm& form) { form.Pop(); }};

}  // namespace

Ref<SubForm> MakeSoupCombos(const Vector<Ptr<const data::SoupMaterial>>&) {
  return MakeRef<SubForm>(kSoupCombos);
}
int CountSoupCombos(const Vector<Ptr<const data::SoupMaterial>>&) { return 0; }

}  // namespace brothwick
