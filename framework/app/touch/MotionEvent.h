#pragma once

#include "runtime/compat/Vector.h"

namespace brothwick {

// One report of the fingers on the screen, or of the mouse. Positions are pixels of the screen, y
// downwards; movements are y upwards.
struct MotionEvent {
  enum Action : int {
    ACTION_DOWN,
    ACTION_UP,
    ACTION_MOVE,
    ACTION_CANCEL,
    ACTION_OUTSIDE,
    // Further fingers; with 256 << id for each finger that the report is about.
    ACTION_POINTER_DOWN,
    ACTION_POINTER_UP,
  };

  struct Pointer {
    int id = 0;
    float x = 0, y = 0;
    float deltaX = 0, deltaY = 0;
    float deltaTime = 0;  // seconds
  };

  int action = ACTION_DOWN;
  Vector<Pointer> pointers;  // at least one
  bool isMousePointer = false;
};

}  // namespace brothwick
