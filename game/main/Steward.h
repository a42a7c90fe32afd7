#pragma once

#include "game/main/World.h"

namespace brothwick {

// Answers what the world asks for in the place of the screens: rewards are taken, rivals come and
// go. A game that is played without them goes on for ever with him.
class Steward {
 public:
  static void Answer(const WorldScene& scene);

  // A tick of a game without screens. Nobody sees what pops up over its maps, so he clears it away.
  static void Tick();
};

}  // namespace brothwick
