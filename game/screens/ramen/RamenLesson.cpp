#include "game/screens/ramen/RamenLesson.h"

#include "game/company/recipes/RamenRecipe.h"
#include "game/player/cooking/Lesson.h"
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
  LessonWork& work = form.GetWork<LessonWork>();
  if (!work.course) {
    const bool isFirst = work.lesson == LessonScene::FirstRamen;
    work.course =
        MakeCourseCreate(CookingTask::Lesson, isFirst ? CookingStep::Ramen : CookingStep::Noodles);
    return form.Push(work.course);
  }
  if (const Ref<RamenRecipe> ramen = GetCourseRamen(*work.course)) {
    EventDriver::Tell([&] { FinishLesson(work.lesson, ramen); });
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
