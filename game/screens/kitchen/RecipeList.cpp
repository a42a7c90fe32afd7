#include "game/screens/kitchen/RecipeList.h"

namespace brothwick {
namespace {

const ScreenOps kNoodlesList{.type = TYPE_NOODLES_LIST, .pro = [](SubForm& form) { form.Pop(); }};
const ScreenOps kSoupList{.type = TYPE_SOUP_LIST, .pro = [](SubForm& form) { form.Pop(); }};

}  // namespace

Ref<SubForm> MakeNoodlesList() { return MakeRef<SubForm>(kNoodlesList); }
Ref<SubForm> MakeNoodlesLog() { return MakeRef<SubForm>(kNoodlesList); }
Ref<SubForm> MakeSoupList() { return MakeRef<SubForm>(kSoupList); }
Ref<SubForm> MakeSoupLog() { return MakeRef<SubForm>(kSoupList); }

}  // namespace brothwick
