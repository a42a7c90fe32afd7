#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "host/Typeface.h"

namespace brothwick::host {

// A letter in dots. The highest bit of a row is its first dot.
struct DotLetter {
  int width = 0;
  int left = 0;           // of the first dots, from the pen
  int top = 0;            // of the first row, from that of the em box
  int stroke = 1;         // dots that an upright one is wide: two in a bold cut
  bool isNarrow = false;  // its last dot stays free, however wide the strokes are drawn
  std::array<uint16_t, 14> rows{};
};

// Font files by their names without folders.
using FontFiles = std::map<std::string, std::string>;

// Letters in dots, twelve to the em, to go with the game's pictures. They come from the bitmap
// fonts that are installed in the system; there may be none. A file is read as a whole when a
// letter is first looked for in it, so that new letters never hold up the game.
class DotFont {
 public:
  DotFont(std::string_view typeface, const FontFiles& files);

  const DotLetter* Find(char32_t character, Weight weight) const;  // or null

  static float GetAdvance(const DotLetter& letter);
  // Every dot takes whole pixels, so that nothing blurs.
  static Glyph Draw(const DotLetter& letter, const GlyphStyle& style);

 private:
  class Sheet;

  std::vector<std::shared_ptr<const Sheet>> plain_, bold_;  // the best first
};

}  // namespace brothwick::host
