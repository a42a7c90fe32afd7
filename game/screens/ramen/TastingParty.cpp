#include "game/screens/ramen/TastingParty.h"

#include "game/player/recipes/RamenRecipe.h"

namespace brothwick {
namespace {

const ScreenOps kTastingParty{.type = TYPE_TASTING_PARTY, .pro = [](SubForm& form) { form.Pop(); }};

}  // namespace

Ref<SubForm> MakeTastingParty(const Ref<RamenRecipe>&) { return MakeRef<SubForm>(kTastingParty); }

}  // namespace brothwick
