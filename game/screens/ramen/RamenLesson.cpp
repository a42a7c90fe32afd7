#include "game/screens/ramen/RamenLesson.h"

#include "game/data/EventIds.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/screens/ramen/CookRamen.h"
#include "game/shell/EventDriver.h"

namespace brothwick {
namespace {

enum Step : int { kCook, kSell };

void ProLesson(SubForm& form) {
  if (form.processStep_ == kCook) {
    form.processStep_ = kSell;
    return static_cast<FormBase&>(form).Push(MakeCookRamen(CookRamen::Lesson));
  }
  Player& player = Player::GetInstance();
  player.GetMainShopInfo().AddMenu(player.ramenRecipe_[0]);
  player.ramenRecipe_.RemoveElementAt(0);
  EventDriver::ExeTutorial(data::EV_TUTORIAL_END);
  form.Pop(0);
}

const ScreenOps kLesson{.type = TYPE_TUTORIAL, .pro = ProLesson};

}  // namespace

Ref<SubForm> MakeRamenLesson() { return MakeRef<SubForm>(kLesson); }

}  // namespace brothwick
