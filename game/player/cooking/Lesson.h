#pragma once

#include "game/data/StoryScene.h"

namespace brothwick {

class RamenRecipe;

// The company has cooked what a lesson is about. A ramen from packets comes onto the menu at once,
// while that has room.
void FinishLesson(data::LessonScene lesson, const Ref<RamenRecipe>& ramen);

}  // namespace brothwick
