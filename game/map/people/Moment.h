#pragma once

namespace brothwick {

// What is the same for everybody on the maps during a tick, worked out once.
struct Moment {
  static Moment Get();

  bool isNight = false;

  // How fast guests walk: all of them, and what an item and better roads add to that.
  float guestSpeed = 0;
  int dashItem = 0;  // per cent
  int roadLevel = 0;
  int patience = 0;  // ticks that a guest waits in a line that is too long for him
};

}  // namespace brothwick
