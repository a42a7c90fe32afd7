#pragma once

#include <optional>

#include "runtime/compat/Text.h"

namespace brothwick {

class Graphics;

// A speech balloon: a line of text in a frame, whose tail points at a guest, a clerk or a place.
// The game's table of balloons draws them. On a surface it waits until the picture of the surface
// is drawn, so that its letters are sharp.
class Balloon {
 public:
  static constexpr int COLOR_BLUE = 0xFF0C45FB, COLOR_RED = 0xFFFF3838, COLOR_BLACK = 0xFF1E1E1E,
                       COLOR_SHADOW = 0xFFACACAC;
  static constexpr float kHeight = 20;  // above the tip

  explicit Balloon(StringView text, int textColor = COLOR_BLUE)
      : text_(text), textColor_(textColor) {}

  void SetTextColor(int argb) { textColor_ = argb; }

  // The tip of the tail is at (x, y). Between two edges the text stays whole.
  struct Edges {
    float left, right;
  };
  void Draw(Graphics& g, float x, float y, float scale = 1, std::optional<Edges> edges = {}) const;

 private:
  void DrawAtOrigin(Graphics& g, std::optional<Edges> room) const;

  String text_;
  int textColor_;
  float scale_ = 1;
};

}  // namespace brothwick
