#include "game/screens/ramen/RamenLesson.h"

#include "game/data/EventIds.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/screens/ramen/CourseCreate.h"
#include "game/screens/story/EventDriver.h"

namespace brothwick {
namespace {

using data::LessonScene;

struct LessonWork : ScreenWork {
  LessonScene lesson;
  Ref<SubForm> course;
};

void ProLesson(SubForm& form) {
  auto& [lesson, course] = form.GetWork<LessonWork>();
  const bool isFirst = lesson == LessonScene::FirstRamen;
  if (!course) {
    course =
        MakeCourseCreate(CookingTask::Lesson, isFirst ? CookingStep::Ramen : CookingStep::Noodles);
    return form.Push(course);
  }
  if (const Ref<RamenRecipe> ramen = GetCourseRamen(*course)) {
    if (isFirst) Player::GetInstance().GetMainShopInfo().TakeFromBook(ramen);
    EventDriver::ExeTutorial(isFirst ? data::EV_TUTORIAL_END : data::EV_HOMEMADE_RAMEN);
  }
  form.Pop();
}

const ScreenOps kLesson{.type = TYPE_TUTORIAL, .pro = ProLesson};

}  // namespace

Ref<SubForm> MakeRamenLesson(LessonScene lesson) {
  Ref<SubForm> form = MakeRef<SubForm>(kLesson);
  form->GetWork<LessonWork>().lesson = lesson;
  return form;
}

}  // namespace brothwick
