#pragma once

#include "runtime/math/Rect.h"

namespace brothwick {

// Something that was thrown into the air: it falls, bounces and comes to rest. All of it counts in
// hundredths of a unit, and what is above the ground has a height below 0.
struct Tumble {
  Point place;
  int height = 0;
  int speedX = 0, rise = 0, drift = 0;
  int airFrames = 0;

  bool IsAtRest() const { return speedX == 0 && rise == 0 && drift == 0; }
  Point GetSpot() const { return (place + Point{0, height}) / 100; }

  // By a frame; true when it touches the ground.
  bool Move() {
    constexpr int kGravity = 98, kSpring = 60;
    if (IsAtRest()) return true;
    place = place + Point{speedX, drift};
    height += rise + kGravity * airFrames++;
    if (height < 0) return false;
    for (int* const speed : {&speedX, &rise, &drift}) *speed = *speed * kSpring / 100;
    airFrames = 0;
    return true;
  }
};

}  // namespace brothwick
