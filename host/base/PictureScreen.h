#pragma once

#include "host/Screen.h"

namespace brothwick::host {

// A screen of a window's size, or of the resolution that the program asked for.
class PictureScreen : public Screen {
 public:
  void SetWindowSize(int width, int height) { windowWidth_ = width, windowHeight_ = height; }
  int GetWindowWidth() const { return windowWidth_; }
  int GetWindowHeight() const { return windowHeight_; }

  int GetWidth() override { return width_ > 0 ? width_ : windowWidth_; }
  int GetHeight() override { return height_ > 0 ? height_ : windowHeight_; }
  void SetResolution(int width, int height) override { width_ = width, height_ = height; }

  float GetDpi() override { return 96; }

 private:
  int windowWidth_ = 720, windowHeight_ = 840;
  int width_ = 0, height_ = 0;
};

}  // namespace brothwick::host
