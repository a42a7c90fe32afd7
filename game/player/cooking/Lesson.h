#pragma once

#include "game/data/StoryScene.h"

namespace brothwick {

class RamenRecipe;

// The company has cooked what a lesson is about. Its very first ramen comes onto the menu at once.
void FinishLesson(data::LessonScene lesson, const Ref<RamenRecipe>& ramen);

}  // namespace brothwick
