#pragma once

#include <cstdint>
#include <optional>

#include "runtime/compat/Vector.h"
#include "runtime/math/Rect.h"

namespace brothwick {

// Tunes how a touch area reacts. The operations change the option and give it back, so that they
// can be written in a row: TouchOption(FLAG_MARKER).Margin(20, 20, 10, 10).
struct TouchOption {
  enum Flags : int {
    FLAG_THROUGH = 1,  // never uses the touch up: the areas below are asked as well
    FLAG_MIN_PRIORITY = 2,
    FLAG_MAX_PRIORITY = 4,
    FLAG_TOP_PRIORITY = 8,
    FLAG_MARKER = 16,                  // a first tap marks the area, a second one chooses it
    FLAG_CANCEL_SCREEN_LIMIT = 32,     // may reach beyond the screen
    FLAG_CANCEL_COMPONENT = 64,        // is not registered at all
    FLAG_TOUCH_RECT = 128,             // a pulsing frame around it
    FLAG_TOUCH_F_RECT = 256,           // a blinking frame while its value is not the chosen one
    FLAG_SCROLL_BAR_ADD_MARGIN = 512,  // widens the rows of the list beside this scroll bar
    FLAG_SAME_ID = 1024,               // once a touch went down on another kind of area, deaf to it
    FLAG_TOUCH_LIGHT = 2048,           // lit while it is held
    FLAG_TWICE = 4096,                 // being chosen doesn't mark it: two taps at any time
  };

  struct Margins {
    int left = 0, right = 0, top = 0, bottom = 0;
  };

  // Drags report the cell under the finger. A run of cells may count as one.
  struct CellGrid {
    Rect area;
    int xcells = 0, ycells = 0;
    int spanStart = 0, spanLength = 0;

    Point CellAt(Point at) const;  // column and row, the nearest ones outside the grid
  };

  TouchOption() = default;
  explicit TouchOption(int flag) : flag(flag) {}
  explicit TouchOption(Vector<int> args, int flag = 0) : flag(flag), args(std::move(args)) {}

  static TouchOption Drag(float gridX, float gridY, int flag = 0);

  TouchOption& Flag(int flag);  // replaces the flags
  TouchOption& Margin(int left, int right, int top, int bottom);
  TouchOption& ExtendValues(Vector<int> values);

  int flag = 0;
  float dragGridW = 0, dragGridH = 0;  // steps of a drag; 0 is none
  std::optional<CellGrid> dragCell;
  Vector<int> args;               // for the area's handler
  std::optional<Margins> margin;  // how far the rectangle is widened
  Vector<int> extendValues;       // more values to set with the area's own
  Vector<int> keys;               // the key that the area stands for, instead of its usual one
  int64_t collisionBits = 0;      // kinds that share an overlap with the area, a bit each

  // For other editions: nothing in the program calls these.
  static TouchOption Drag(const CellGrid& cells, int flag = 0);
  TouchOption& Arg(Vector<int> args);
  TouchOption& Keys(Vector<int> keys);
  TouchOption& Collision(int64_t bits);  // more kinds
};

}  // namespace brothwick
