#pragma once

#include "game/data/StoryScene.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

class FormBase;
class SubForm;

// Windows open these, although they stand above them: each is made where it belongs.
Ref<FormBase> MakeBootForm();  // begins anew, as when the program starts
Ref<FormBase> MakeTitleForm();
Ref<SubForm> MakeStoryScreen(const data::StoryScene& scene);  // for what the rules want to be seen

}  // namespace brothwick
