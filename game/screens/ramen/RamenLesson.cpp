#include "game/screens/ramen/RamenLesson.h"

#include "game/data/EventIds.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/screens/ramen/CookRamen.h"
#include "game/shell/EventDriver.h"

namespace brothwick {
namespace {

struct LessonWork : ScreenWork {
  Ref<SubForm> kitchen;
};

void ProLesson(SubForm& form) {
  Ref<SubForm>& kitchen = form.GetWork<LessonWork>().kitchen;
  if (!kitchen) {
    kitchen = MakeCookRamen({.reason = CookingTask::Lesson});
    return form.Push(kitchen);
  }
  Player::GetInstance().GetMainShopInfo().TakeFromBook(GetCookedRamen(*kitchen));
  EventDriver::ExeTutorial(data::EV_TUTORIAL_END);
  form.Pop();
}

const ScreenOps kLesson{.type = TYPE_TUTORIAL, .pro = ProLesson};

}  // namespace

Ref<SubForm> MakeRamenLesson() { return MakeRef<SubForm>(kLesson); }

}  // namespace brothwick
