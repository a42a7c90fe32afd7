#include "game/player/cooking/Lesson.h"

#include "game/data/EventIds.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"

namespace brothwick {

void FinishLesson(data::LessonScene lesson, const Ref<RamenRecipe>& ramen) {
  Player& player = Player::GetInstance();
  if (lesson == data::LessonScene::HomeMade)
    return void(player.StartEvent(data::EV_HOMEMADE_RAMEN));
  player.GetMainShopInfo().TakeFromBook(ramen);
  player.StartEvent(data::EV_TUTORIAL_END);
}

}  // namespace brothwick
