#pragma once

#include <string>
#include <vector>

#include "runtime/math/Rect.h"

namespace brothwick::draw {

// What one layer of a sheet shows in one frame.
struct SheetLayer {
  std::string what = "mark -1";  // "picture 3" or "mark -99"; -1 is nothing
  Point at;
  Rect source;         // the cut-out, or the size of a mark
  std::string mirror;  // "mirror sideways", "mirror down" or nothing

  friend bool operator==(const SheetLayer&, const SheetLayer&) = default;
};

// A frame and for how many ticks it stays.
struct SheetFrame {
  std::vector<SheetLayer> layers;
  int ticks = 1;
};

// The text of a sheet as tools/pack reads it (see content/README.md): its keys, layer by layer.
std::string SheetText(const std::vector<SheetFrame>& frames);

}  // namespace brothwick::draw
