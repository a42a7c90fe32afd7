#include "game/screens/kitchen/SceneChange.h"

namespace brothwick {
namespace {

const ScreenOps kSceneChange{.type = TYPE_SCENE_CHANGE, .pro = [](SubForm& form) { form.Pop(); }};

}  // namespace

Ref<SubForm> MakeSceneChange(CookingStep, Curtain) { return MakeRef<SubForm>(kSceneChange); }

}  // namespace brothwick
