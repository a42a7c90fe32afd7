#pragma once

#include "runtime/compat/Ref.h"

namespace brothwick {

class Graphics;
class ShopChip;

// What the building or the shop under the cursor is worth, in a bar that slides in and out below
// the map.
class ChipBar {
 public:
  // Nothing is shown of an empty cell, or without one. False while the bar is away.
  bool Draw(Graphics& g, Ptr<const ShopChip> chip);

 private:
  static constexpr int kFrames = 5;

  Ptr<const ShopChip> shown_;
  int open_ = 0;  // frames
};

}  // namespace brothwick
