#include "game/screens/ramen/RamenSkills.h"

namespace brothwick {
namespace {

const ScreenOps kRamenSkills{.type = TYPE_RAMEN_MOVE_SKILL,
                             .pro = [](SubForm& form) { form.Pop(); }};

}  // namespace

Ref<SubForm> MakeRamenSkills(const Vector<RamenEntry>&, int) {
  return MakeRef<SubForm>(kRamenSkills);
}

}  // namespace brothwick
