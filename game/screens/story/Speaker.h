#pragma once

#include <functional>

#include "runtime/compat/Text.h"

namespace brothwick {

class Graphics;

// Somebody who talks to the player, as windows show them.
struct Speaker {
  String name;
  std::function<void(Graphics&, int x, int y, int frame)> draw = [](Graphics&, int, int, int) {};

  // By a Talk::Talker, and the row of those of whom there are several. Whoever does not exist has
  // no name and cannot be seen.
  static Speaker Find(int type, int index);
};

}  // namespace brothwick
