#pragma once

#include <string>

#include "host/Input.h"

namespace brothwick::host {

// Something that a player did, or a script in a player's place.
struct InputEvent {
  enum class Type { KeyDown, KeyUp, Text, Composition, PointerMove, PointerDown, PointerUp, Wheel };

  Type type;
  int key = 0;                             // as in Input
  bool isRepeat = false;                   // of KeyDown: the key has been held for a while
  MouseButton button = MouseButton::Left;  // of PointerDown and PointerUp
  float x = 0, y = 0;                      // where the pointer is, from the window's top left
  float steps = 0;                         // of the wheel; up is positive
  std::string text;  // what was typed, or what the input method is still composing
};

}  // namespace brothwick::host
