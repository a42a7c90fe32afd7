#pragma once

#include <span>

#include "game/data/EventIds.h"
#include "game/data/PlayerIds.h"
#include "game/forms/SubForm.h"
#include "game/screens/kitchen/CookingTask.h"
#include "game/screens/kitchen/SceneChange.h"

namespace brothwick {

// What a player hears when he comes to cook: how it works in the lesson, and a little more after
// each of his first dishes.
struct Greeting {
  CookingStep step;
  data::EventId lesson;
  PlayerCount made;
  std::span<const data::EventId> talks;
};

// False when there is nothing to say.
bool Greet(SubForm& kitchen, CookingTask::Reason reason, const Greeting& greeting);

}  // namespace brothwick
