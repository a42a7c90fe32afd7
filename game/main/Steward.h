#pragma once

#include "game/main/World.h"

namespace brothwick {

// Answers what the world asks for when no screen does: rewards are taken, rivals come and go. A
// game that is played without its screens goes on for ever with him, and so does one on whose map a
// window is still missing.
class Steward {
 public:
  static void Answer(const WorldScene& scene);

  // A tick of a game without screens. Nobody sees what pops up over its maps, so he clears it away.
  static void Tick();
};

}  // namespace brothwick
