#pragma once

#include "game/forms/SubForm.h"
#include "game/screens/kitchen/CookingTask.h"
#include "game/screens/kitchen/SceneChange.h"

namespace brothwick {

class RamenRecipe;

// Noodles, then a soup, then the ramen of both, which stands in the company's book in the end. All
// that was made before stays there when the player stops on the way. A lesson may begin later.
Ref<SubForm> MakeCourseCreate(CookingTask::Reason reason = CookingTask::Course,
                              CookingStep first = CookingStep::Noodles);

Ref<RamenRecipe> GetCourseRamen(SubForm& course);  // none when the player stopped on the way

}  // namespace brothwick
