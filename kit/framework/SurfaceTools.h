#pragma once

#include "framework/app/touch/SurfaceBase.h"

namespace brothwick {

class Graphics;

// From where a finger seems to be on the screen to the units of a surface, and back.
Point ScreenTouchToLocal(const SurfaceBase& surface, Point pixels);
Point LocalTouchToScreen(const SurfaceBase& surface, Point units);

// While it exists, what is laid out for a square of 240 units shrinks to fit a surface that has
// less. It never grows.
class WindowMode {
 public:
  WindowMode(Graphics& g, const SurfaceBase& surface);
  ~WindowMode();
  WindowMode(const WindowMode&) = delete;
  WindowMode& operator=(const WindowMode&) = delete;

  bool IsWindowMode() const;  // whether anything had to shrink

  // Of the surface, in the smaller units.
  int GetGameWidth() const;
  int GetGameHeight() const;

 private:
  int ToUnits(int pixels) const;

  Graphics& g_;
  const SurfaceBase& surface_;
  const float scale_;  // before
};

}  // namespace brothwick
