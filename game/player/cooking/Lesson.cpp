#include "game/player/cooking/Lesson.h"

#include "game/data/EventIds.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"

namespace brothwick {

void FinishLesson(data::LessonScene lesson, const Ref<RamenRecipe>& ramen) {
  Player& player = Player::GetInstance();
  const bool isFirst = lesson == data::LessonScene::FirstRamen;
  if (isFirst) player.GetMainShopInfo().TakeFromBook(ramen);
  player.StartEvent(isFirst ? data::EV_TUTORIAL_END : data::EV_HOMEMADE_RAMEN);
}

}  // namespace brothwick
