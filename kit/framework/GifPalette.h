#pragma once

#include <limits>
#include <span>

#include "runtime/compat/Vector.h"

// The colours of a GIF file, three bytes each: red, green and blue. Other files have none.
namespace brothwick::GifPalette {

struct Place {
  int offset = 0, colors = 0;
  friend bool operator==(const Place&, const Place&) = default;
};
Place GetPaletteInfo(std::span<const uint8_t> file);

// Replaces them by those of a palette file, as far as both have them.
void OverwritePaletteData(ByteArray& image, const ByteArray& palette, int imageOffset = 0,
                          int paletteOffset = 0, int colors = std::numeric_limits<int>::max());

}  // namespace brothwick::GifPalette
