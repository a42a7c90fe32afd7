#pragma once

#include "game/main/World.h"

namespace brothwick {

// Answers what the world asks for in the place of the screens, by the same rules. A game that is
// played without them goes on for ever with him: only tools and tests have one.
class Steward {
 public:
  // He takes whatever comes, and pays for a branch as long as there is money. Cooking and contests
  // are left to others.
  static void Answer(const WorldScene& scene);

  // A tick of a game without screens, with the scenes that he has answered. Nobody sees what pops
  // up over its maps, so he clears it away.
  static Vector<WorldScene> Tick();
};

}  // namespace brothwick
