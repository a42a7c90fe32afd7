#pragma once

namespace brothwick::host {

// The window, or the picture that stands for it. One unit is one pixel.
class Screen {
 public:
  virtual ~Screen() = default;

  virtual int GetWidth() = 0;
  virtual int GetHeight() = 0;

  // Draws at another resolution and scales the result to the window. Afterwards the screen reports
  // exactly this size; 0 by 0 follows the window again.
  virtual void SetResolution(int width, int height) = 0;

  virtual float GetDpi() = 0;
};

}  // namespace brothwick::host
