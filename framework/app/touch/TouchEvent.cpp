/*
 * Tells which kinds of touch event count as positive and puts an event into words.
 */
#include "framework/app/touch/TouchEvent.h"

namespace brothwick {

bool TouchEvent::IsPositive(Type type) {
  switch (type) {
    case TYPE_DOWN:
    case TYPE_ENTER:
    case TYPE_MOVE:
    case TYPE_DRAG:
    case TYPE_GRID_DRAG:
    case TYPE_CELL_DRAG: return true;
    default: return false;
  }
}

String TouchEvent::ToString() const {
  // Indexed by the enum's value, so the names must stand in the order of Type: TYPE_LOST is 6 and
  // picks the seventh. A new kind needs its name here.
  constexpr const char* kNames[] = {
      "TYPE_DOWN",   "TYPE_UP",          "TYPE_ENTER", "TYPE_LEAVE",     "TYPE_MOVE",
      "TYPE_CLICK",  "TYPE_LOST",        "TYPE_DRAG",  "TYPE_GRID_DRAG", "TYPE_CELL_DRAG",
      "TYPE_CANCEL", "TYPE_PINCH_START", "TYPE_PINCH", "TYPE_ON"};
  return FromUtf8(std::string("TouchEvent:") + kNames[type] + " (" + std::to_string(component->id) +
                  "," + std::to_string(component->value) + ")");
}

}  // namespace brothwick
