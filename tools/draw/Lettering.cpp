/*
 * Blends text into a page letter by letter, carrying fractions of a pixel from one letter to the
 * next and leaving out what falls outside the page.
 */
#include "tools/draw/Lettering.h"

namespace brothwick::draw {

void Lettering::Write(Picture& page, Point pen, const std::string& text, Colour colour) const {
  float x = pen.X;
  for (const char letter : text) {
    const host::Glyph glyph = font_->Draw(letter, {.pixels = kSize});
    for (int i = 0; i < glyph.width * glyph.height; i++) {
      const Point p{static_cast<int>(x) + glyph.left + i % glyph.width,
                    pen.Y + glyph.top + i / glyph.width};
      if (glyph.coverage[i] == 0 || !page.Bounds().Contains(p)) continue;
      // The coverage replaces the colour's own alpha: 128 gives 0x80.
      page.Mix(p, (colour & 0xFFFFFF) | static_cast<Colour>(glyph.coverage[i]) << 24);
    }
    x += font_->GetAdvance(letter, host::Weight::Plain) * kSize;
  }
}

}  // namespace brothwick::draw
