/*
 * Leads through a cooking lesson as a window that draws nothing itself. Its first run opens the
 * course. When it runs again, it takes the ramen from the course, finishes the lesson, offers a
 * place on the main shop's menu, and closes.
 */
#include "game/screens/ramen/RamenLesson.h"

#include "game/company/recipes/RamenRecipe.h"
#include "game/data/EventIds.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/player/cooking/Lesson.h"
#include "game/screens/ramen/CourseCreate.h"
#include "game/screens/shops/MenuEdit.h"
#include "game/screens/story/EventDriver.h"

namespace brothwick {
namespace {

using data::LessonScene;

// Who has cooked from packets before needs no lesson: he may pay for this ramen, or leave.
CookingTask::Reason GetReason(LessonScene lesson) {
  return lesson == LessonScene::FromPackets && Player::CheckEvent(data::EV_TUTORIAL_END)
             ? CookingTask::Free
             : CookingTask::Lesson;
}

struct LessonWork : ScreenWork {
  LessonScene lesson;
  // Null until the course has been opened, which is how ProLesson tells its two runs apart.
  Ref<SubForm> course;
};

// What is told about it lies over the menu.
void Finish(SubForm& form, LessonScene lesson, const Ref<RamenRecipe>& ramen) {
  // The events are held back until the menu window has been pushed; told at once, they would end
  // up beneath it. That window is left out if the ramen is on the menu already.
  EventDriver::Events events = EventDriver::Hold([&] { FinishLesson(lesson, ramen); });
  StoreInfo& shop = Player::GetInstance().GetMainShopInfo();
  if (shop.menu_.IndexOf(ramen) < 0) form.Push(MakeMenuEdit(shop, ramen));
  EventDriver::Tell(std::move(events));
}

void ProLesson(SubForm& form) {
  LessonWork& work = form.GetWork<LessonWork>();
  if (!work.course) {
    const bool isFromPackets = work.lesson == LessonScene::FromPackets;
    work.course = MakeCourseCreate(GetReason(work.lesson),
                                   isFromPackets ? CookingStep::Ramen : CookingStep::Noodles);
    return form.Push(work.course);
  }
  // A course that ended without a ramen finishes no lesson; the window just closes.
  if (const Ref<RamenRecipe> ramen = GetCourseRamen(*work.course)) {
    Finish(form, work.lesson, ramen);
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
