/*
 * Starts story events and plays them scene by scene. New runs join delayEventStock_ at the front
 * and are played from the back, so they take their turns in the order in which they began. An
 * automatic event is looked for only when no run is waiting and no pause is being counted.
 */
#include <functional>

#include "game/data/DataTables.h"
#include "game/data/FixEvent.h"
#include "game/data/GameProgress.h"
#include "game/player/Player.h"
#include "runtime/compat/JString.h"
#include "runtime/util/Log.h"

namespace brothwick {

bool Player::StartEvent(int index, const EventSubject& subject) {
  const Ptr<data::FixEvent> event = DataTables::GetInstance().GetEvent(index);
  if (!event) {
    Log::DebugLog(u"イベント番号" + JString::ValueOf(index) + u"は存在しません");
    return false;
  }
  const auto run = event->StartEvent(subject.charType, subject.charIndex, subject.text);
  if (run) delayEventStock_.push_front(*run);
  return run.has_value();
}

bool Player::CheckEvent(int index) {
  const Ptr<data::FixEvent> event = DataTables::GetInstance().GetEvent(index);
  return event && event->CheckEvent();
}

// Gives at most one scene for each call; the loop stops there and later runs wait. After a scene,
// the next 70 calls look for no automatic event, but runs already in the stock go on.
std::optional<data::StoryScene> Player::ExeEvent(const data::GameProgress& game) {
  constexpr int kPause = 70;  // half an hour
  if (storyPause_ > 0) {
    storyPause_--;
  } else if (delayEventStock_.empty()) {
    StartNextEvent(game);
  }
  std::optional<data::StoryScene> scene;
  for (auto run = delayEventStock_.rbegin(); run != delayEventStock_.rend() && !scene; ++run) {
    scene = data::FixEvent::ExeEvent(*run);  // the oldest first
  }
  // Finished runs are removed only after the loop, because erasing one inside it could invalidate
  // the iterator.
  delayEventStock_.remove_if(std::mem_fn(&DelayEvent::isOver_));
  if (scene) storyPause_ = kPause;
  return scene;
}

void Player::StartNextEvent(const data::GameProgress& game) {
  for (const auto& event : game.tables.eventList_) {
    if (!event) continue;
    if (const auto run = event->ExeAutoEvent(game)) return delayEventStock_.push_front(*run);
  }
}

}  // namespace brothwick
