#pragma once

#include <memory>
#include <string>
#include <vector>

#include "host/gl/ScreenDevice.h"
#include "host/panel/Panel.h"

namespace brothwick::host {

// What the host shows over the program's picture: panels that take all input, and a notice that
// goes away by itself.
class Overlay {
 public:
  explicit Overlay(TypefaceLibrary& typefaces) : typefaces_(typefaces) {}

  void Add(std::shared_ptr<Panel> panel) { panels_.push_back(std::move(panel)); }
  Panel* GetTop();  // the panel that takes the input; none when all have their answers

  void ShowNotice(std::string text, int64_t until);
  bool IsEmpty(int64_t now) { return !GetTop() && now >= noticeEnd_; }

  // The picture with everything that lies over it, for a window of this size.
  TextureId Lay(ScreenDevice& device, TextureId picture, int width, int height, int64_t now);

 private:
  void FitCanvas(ScreenDevice& device, int width, int height);
  Picture PaintNotice(float scale) const;

  TypefaceLibrary& typefaces_;
  std::vector<std::shared_ptr<Panel>> panels_;
  std::string notice_;
  int64_t noticeEnd_ = 0;
  TextureId canvas_ = 0;
  int canvasWidth_ = 0, canvasHeight_ = 0;
};

}  // namespace brothwick::host
