#pragma once

#include <array>

#include "framework/app/touch/TouchComponent.h"
#include "runtime/compat/Text.h"

namespace brothwick {

// Something that a finger did to a touch area.
struct TouchEvent {
  enum Type : int {
    TYPE_DOWN,   // the touch went down on the area
    TYPE_UP,     // released over it
    TYPE_ENTER,  // came onto it
    TYPE_LEAVE,  // no longer on it
    TYPE_MOVE,   // moved on it, having gone down elsewhere
    TYPE_CLICK,  // released close to where it went down
    TYPE_LOST,   // the area on which the touch went down was left
    TYPE_DRAG,   // moved on the area on which it went down
    TYPE_GRID_DRAG,
    TYPE_CELL_DRAG,
    TYPE_CANCEL,  // the area under the finger is gone
    TYPE_PINCH_START,
    TYPE_PINCH,
    TYPE_ON,  // still there: every frame
  };

  Type type = TYPE_DOWN;
  Ref<const TouchComponent> component;
  int x = 0, y = 0;              // in the units of the surface
  int dx = 0, dy = 0;            // way since the touch went down; grid steps; column and row
  float speedX = 0, speedY = 0;  // pixels of the screen a second, y upwards
  int pinch = 0;                 // change of the distance between two fingers
  std::array<Point, 2> pinchPointBegin;  // the two fingers, in pixels of the screen
  std::array<Point, 2> pinchPointNow;

  // The finger is on the area after this.
  static bool IsPositive(Type type);
  bool IsPositive() const { return IsPositive(type); }
  String ToString() const;
};

}  // namespace brothwick
