#pragma once

#include "game/data/StoryScene.h"
#include "game/forms/SubForm.h"

namespace brothwick {

// The player learns to cook, or has something new to cook with. When the ramen didn't get onto the
// menu by itself, that opens next.
Ref<SubForm> MakeRamenLesson(data::LessonScene lesson);

}  // namespace brothwick
