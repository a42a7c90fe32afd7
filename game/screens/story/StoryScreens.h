#pragma once

#include "game/data/StoryScene.h"
#include "game/forms/SubForm.h"

namespace brothwick {

// The window that shows what the rules want the player to see.
Ref<SubForm> MakeStoryScreen(const data::StoryScene& scene);

}  // namespace brothwick
