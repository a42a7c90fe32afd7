#pragma once

#include <span>

namespace brothwick::host {

enum class TouchPhase { Began, Moved, Stationary, Ended, Canceled };

struct Touch {
  int finger;
  float x, y;  // origin bottom left
  float deltaX, deltaY;
  float deltaTime;  // seconds
  TouchPhase phase;
};

enum class MouseButton { Left, Right, Middle };

// Keys of the keyboard. One that types a character goes by it: 'a', '0', ' '.
struct Key {
  enum Code : int {
    Backspace = 8,
    Tab = 9,
    Return = 13,
    Escape = 27,
    Delete = 127,
    Pad0 = 256,  // up to 265
    PadDivide = 267,
    PadMultiply = 268,
    PadEnter = 271,
    Up = 273,
    Down,
    Right,
    Left,
    Home = 278,
    End,
    RightShift = 303,
    LeftShift,
    RightControl,
    LeftControl,
  };
};

class Input {
 public:
  virtual ~Input() = default;

  virtual bool IsKeyHeld(int keyCode) = 0;
  virtual bool WasKeyPressed(int keyCode) = 0;  // went down in this frame
  virtual bool IsKeyDown(int keyCode) = 0;      // now, also while a dialog takes the keys

  virtual float GetMouseX() = 0;  // origin bottom left
  virtual float GetMouseY() = 0;
  virtual bool IsMouseHeld(MouseButton button) = 0;
  virtual float GetWheel() = 0;  // steps of this frame

  // Fingers on the screen. On a desktop there are none: every pointer arrives as the mouse.
  virtual std::span<const Touch> GetTouches() = 0;
};

}  // namespace brothwick::host
