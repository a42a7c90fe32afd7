#pragma once

#include <optional>

#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;

// The board beside the noodle machine, on which the strokes that hit the dough stand and add up.
class HitBoard {
 public:
  explicit HitBoard(int x) : x_(x) {}

  void Draw(Graphics& g) const;

  // One of the four slots. Its value may still be counting up.
  Point GetChip(int slot) const;
  void DrawHit(Graphics& g, int slot, int value, int shown) const;

  // The sum, above the slots, or so many frames on its way to the values of the noodles.
  void DrawSum(Graphics& g, std::optional<int> sum, int flown = 0) const;

 private:
  Point GetSlot(int slot) const;

  int x_;  // of its left edge
};

}  // namespace brothwick
