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

// Key codes are those of the program's key table: letters and digits as in ASCII, keypad 0-9 =
// 256-265, up, down, right, left = 273-276, Escape 27.
class Input {
 public:
  virtual ~Input() = default;

  virtual bool IsKeyHeld(int keyCode) = 0;
  virtual bool WasKeyPressed(int keyCode) = 0;  // went down in this frame

  virtual float GetMouseX() = 0;  // origin bottom left
  virtual float GetMouseY() = 0;
  virtual bool IsMouseHeld(MouseButton button) = 0;
  virtual bool WasMousePressed(MouseButton button) = 0;
  virtual float GetWheel() = 0;  // steps of this frame

  // Fingers on the screen. On a desktop there are none: every pointer arrives as the mouse.
  virtual std::span<const Touch> GetTouches() = 0;
  virtual bool IsMultiTouchEnabled() = 0;
};

}  // namespace brothwick::host
