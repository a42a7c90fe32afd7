/*
 * Ends a cooking lesson by starting the event that belongs to its kind; when the menu is full, a
 * ramen from packets stays in the book and the event starts all the same.
 */
#include "game/player/cooking/Lesson.h"

#include "game/data/EventIds.h"
#include "game/data/StoreData.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"

namespace brothwick {

void FinishLesson(data::LessonScene lesson, const Ref<RamenRecipe>& ramen) {
  Player& player = Player::GetInstance();
  StoreInfo& shop = player.GetMainShopInfo();
  const bool isFromPackets = lesson == data::LessonScene::FromPackets;
  if (isFromPackets && shop.HasMenuRoom()) shop.TakeFromBook(ramen);
  player.StartEvent(isFromPackets ? data::EV_TUTORIAL_END : data::EV_HOMEMADE_RAMEN);
}

}  // namespace brothwick
