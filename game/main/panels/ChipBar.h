#pragma once

#include <optional>

#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;
class ShopMap;

// What the building or the shop under the cursor is worth, in a bar that slides in and out below
// the map.
class ChipBar {
 public:
  // Nothing is shown of an empty cell, or without one. False while the bar is away.
  bool Draw(Graphics& g, const ShopMap& map, std::optional<Point> cell);

 private:
  static constexpr int kFrames = 5;

  Point shown_;
  int open_ = 0;  // frames
};

}  // namespace brothwick
