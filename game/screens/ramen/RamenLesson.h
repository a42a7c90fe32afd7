#pragma once

#include "game/data/StoryScene.h"
#include "game/forms/SubForm.h"

namespace brothwick {

// The player learns to cook. His very first ramen comes onto the menu at once.
Ref<SubForm> MakeRamenLesson(data::LessonScene lesson);

}  // namespace brothwick
