/*
 * Leads the player through the kitchen screens in a row, where the result of one goes into the
 * task for the next. ProCourse reads the finished kitchen, makes the one for the next step and
 * pushes it; a kitchen that brings nothing, or the last one, ends the course. The finished ramen
 * stays in CourseWork for GetCourseRamen.
 */
#include "game/screens/ramen/CourseCreate.h"

#include "game/screens/kitchen/CookNoodles.h"
#include "game/screens/kitchen/CookSoup.h"
#include "game/screens/ramen/CookRamen.h"

namespace brothwick {
namespace {

struct CourseWork : ScreenWork {
  CookingTask task;
  CookingStep step;  // the next one
  Ref<SubForm> kitchen;
  Ref<RamenRecipe> ramen;
};

// What has just been made goes into the next step. False when there was nothing, or no step is
// left.
bool TakeResult(CourseWork& work) {
  SubForm& kitchen = *work.kitchen;
  switch (work.step) {
    case CookingStep::Noodles:
      work.task.noodles = GetCookedNoodles(kitchen);
      // The step moves on even when nothing was made, which no longer matters: ProCourse closes
      // the course on false.
      work.step = CookingStep::Soup;
      return work.task.noodles != nullptr;
    case CookingStep::Soup:
      work.task.soup = GetCookedSoup(kitchen);
      work.step = CookingStep::Ramen;
      return work.task.soup != nullptr;
    default: work.ramen = GetCookedRamen(kitchen); return false;
  }
}

Ref<SubForm> MakeKitchen(const CourseWork& work) {
  switch (work.step) {
    case CookingStep::Noodles: return MakeCookNoodles(work.task);
    case CookingStep::Soup: return MakeCookSoup(work.task);
    default: return MakeCookRamen(work.task);
  }
}

void ProCourse(SubForm& form) {
  CourseWork& work = form.GetWork<CourseWork>();
  // There is no kitchen yet on the first run, so nothing is read and the first step opens.
  if (work.kitchen && !TakeResult(work)) return form.Pop();
  work.kitchen = MakeKitchen(work);
  if (work.task.reason == CookingTask::Lesson) {
    form.Push(MakeSceneChange(work.step, Curtain::Falls));
  }
  form.Push(work.kitchen);  // beneath the curtain, and lets it go
}

const ScreenOps kCourseCreate{.type = TYPE_COUSE_CREATE, .pro = ProCourse};

}  // namespace

Ref<SubForm> MakeCourseCreate(CookingTask::Reason reason, CookingStep first) {
  Ref<SubForm> form = MakeRef<SubForm>(kCourseCreate);
  CourseWork& work = form->GetWork<CourseWork>();
  work.task.reason = reason;
  work.step = first;
  return form;
}

Ref<RamenRecipe> GetCourseRamen(SubForm& course) { return course.GetWork<CourseWork>().ramen; }

}  // namespace brothwick
