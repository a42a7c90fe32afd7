/*
 * Paints boxes and letters into an RGBA picture in main memory, taking units of the game and
 * turning them into pixels with one scale. Fill and Write both end in Blend, which clips, so
 * callers may draw past the edges. Measure and Wrap work in units without a picture, so a layout
 * can be made before there is a painter, and they add up the same advances as Write.
 */
#include "host/panel/PanelPainter.h"

#include <algorithm>
#include <cmath>

namespace brothwick::host {

PanelPainter::PanelPainter(Typeface& typeface, int width, int height, float scale)
    : typeface_(typeface), scale_(scale) {
  picture_.width = ToPixels(static_cast<float>(width));
  picture_.height = ToPixels(static_cast<float>(height));
  // The new bytes are zero, so whatever is not painted stays transparent.
  picture_.rgba.resize(static_cast<size_t>(picture_.width) * picture_.height * 4);
}

void PanelPainter::Fill(PixelRect area, uint32_t colour) {
  // Rounds the edges and not the size, so areas that share an edge meet exactly. At a scale of
  // 1.5, units 1 to 2 cover pixel 2, and units 2 to 3 cover pixels 3 and 4.
  const auto edge = [this](int units) { return ToPixels(static_cast<float>(units)); };
  for (int y = edge(area.y); y < edge(area.y + area.height); ++y) {
    for (int x = edge(area.x); x < edge(area.x + area.width); ++x) Blend(x, y, colour, 255);
  }
}

// Each fill covers part of the one before: light remains along the left and top, dark along the
// right and bottom.
void PanelPainter::Draw(PixelRect area, const Box& box) {
  const auto [x, y, width, height] = area;
  Fill(area, box.outline);
  Fill({x + 1, y + 1, width - 2, height - 2}, box.dark);
  Fill({x + 1, y + 1, width - 3, height - 3}, box.light);
  Fill({x + 2, y + 2, width - 4, height - 4}, box.fill);
}

float PanelPainter::Write(float x, float y, std::u32string_view text, int size, uint32_t colour) {
  const int pixels = ToPixels(static_cast<float>(size)), top = ToPixels(y);
  for (const char32_t character : text) {
    const Glyph glyph = typeface_.Draw(character, {.pixels = pixels});
    // The position stays fractional in units and is rounded for each letter, so rounding errors do
    // not add up along the line.
    const int left = ToPixels(x) + glyph.left;
    for (int row = 0; row < glyph.height; ++row) {
      for (int column = 0; column < glyph.width; ++column) {
        Blend(left + column, top + glyph.top + row, colour,
              glyph.coverage[static_cast<size_t>(row) * glyph.width + column]);
      }
    }
    x += typeface_.GetAdvance(character, Weight::Plain) * size;
  }
  return x;
}

void PanelPainter::WriteCentred(int middle, int y, std::u32string_view text, int size,
                                uint32_t colour) {
  const float x = static_cast<float>(middle) - Measure(text, size) / 2;
  Write(x, static_cast<float>(y), text, size, colour);
}

float PanelPainter::Measure(const Typeface& typeface, std::u32string_view text, int size) {
  float width = 0;
  for (const char32_t character : text)
    width += typeface.GetAdvance(character, Weight::Plain) * size;
  return width;
}

std::vector<std::u32string> PanelPainter::Wrap(const Typeface& typeface, std::u32string_view text,
                                               int size, int width) {
  if (text.empty()) return {};
  std::vector<std::u32string> lines(1);
  size_t space = 0;  // the last place in this line where a word ended
  for (const char32_t character : text) {
    if (character == U'\n') {
      lines.emplace_back();
      space = 0;
      continue;
    }
    std::u32string& line = lines.back();
    line += character;
    if (character == U' ') space = line.size();
    // A single character stays even if it is too wide, since cutting it off would leave an empty
    // line. The full stop may hang over the edge so that it never starts a line.
    if (Measure(typeface, line, size) <= width || line.size() == 1 || character == U'。') continue;
    // Breaks after the last space if there is one: when the d of "ab cd" no longer fits, "ab"
    // stays and "cd" moves on. Without a space, or at a character from 0x250 on, only the newest
    // character moves.
    const size_t cut = space > 0 && character < 0x250 ? space : line.size() - 1;
    std::u32string rest = line.substr(cut);
    line.resize(cut);
    if (line.ends_with(U' ')) line.pop_back();
    lines.push_back(std::move(rest));
    // What was carried over holds no space, so no word has ended in the new line yet.
    space = 0;
  }
  return lines;
}

int PanelPainter::ToPixels(float units) const {
  return static_cast<int>(std::lround(units * scale_));
}

void PanelPainter::Blend(int x, int y, uint32_t colour, int coverage) {
  if (x < 0 || y < 0 || x >= picture_.width || y >= picture_.height || coverage == 0) return;
  uint8_t* pixel = &picture_.rgba[(static_cast<size_t>(y) * picture_.width + x) * 4];
  for (int i = 0; i < 3; ++i) {
    // Red lies in the highest of the three colour bytes, so the shifts are 16, 8 and 0.
    const int wanted = static_cast<int>(colour >> (16 - 8 * i) & 0xFF);
    pixel[i] = static_cast<uint8_t>((pixel[i] * (255 - coverage) + wanted * coverage) / 255);
  }
  // Even a faint edge makes the pixel opaque, mixed with what was there, so backgrounds are filled
  // before letters are written.
  pixel[3] = 255;
}

}  // namespace brothwick::host
