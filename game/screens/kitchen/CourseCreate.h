#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

class RamenRecipe;

// Noodles, then a soup, then the ramen of both, which stands in the company's book in the end.
Ref<SubForm> MakeCourseCreate();

Ref<RamenRecipe> GetCourseRamen(SubForm& course);  // none when the player stopped on the way

}  // namespace brothwick
