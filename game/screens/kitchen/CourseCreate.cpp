/*
 * A form whose handler pops it at once, so it closes without a dish and the ramen asked of it is
 * null.
 */
#include "game/screens/kitchen/CourseCreate.h"

#include "game/player/recipes/RamenRecipe.h"

namespace brothwick {
namespace {

const ScreenOps kCourse{.type = TYPE_COUSE_CREATE, .pro = [](SubForm& form) { form.Pop(); }};

}  // namespace

Ref<SubForm> MakeCourseCreate() { return MakeRef<SubForm>(kCourse); }
Ref<RamenRecipe> GetCourseRamen(SubForm&) { return nullptr; }

}  // namespace brothwick
