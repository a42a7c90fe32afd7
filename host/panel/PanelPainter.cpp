#include "host/panel/PanelPainter.h"

#include <algorithm>
#include <cmath>

namespace brothwick::host {

PanelPainter::PanelPainter(Typeface& typeface, int width, int height, int scale)
    : typeface_(typeface),
      picture_{.width = width * scale, .height = height * scale},
      scale_(scale) {
  picture_.rgba.resize(static_cast<size_t>(picture_.width) * picture_.height * 4);
}

void PanelPainter::Fill(PixelRect area, uint32_t colour) {
  for (int y = area.y * scale_; y < (area.y + area.height) * scale_; ++y) {
    for (int x = area.x * scale_; x < (area.x + area.width) * scale_; ++x) Blend(x, y, colour, 255);
  }
}

void PanelPainter::Frame(PixelRect area, const std::vector<uint32_t>& rings) {
  const PixelRect corners = area;
  for (const uint32_t colour : rings) {
    Fill(area, colour);
    area = {area.x + 1, area.y + 1, area.width - 2, area.height - 2};
  }
  for (const int x : {corners.x, corners.x + corners.width - 1}) {
    for (const int y : {corners.y, corners.y + corners.height - 1}) {
      for (int row = y * scale_; row < (y + 1) * scale_; ++row) {
        std::fill_n(At(x * scale_, row), scale_ * 4, uint8_t{0});
      }
    }
  }
}

float PanelPainter::Write(float x, float y, std::u32string_view text, int size, uint32_t colour) {
  const int pixels = size * scale_;
  const int top = static_cast<int>(std::lround(y * scale_));
  for (const char32_t character : text) {
    const Glyph glyph = typeface_.Draw(character, {.pixels = pixels});
    const int left = static_cast<int>(std::lround(x * scale_)) + glyph.left;
    for (int row = 0; row < glyph.height; ++row) {
      for (int column = 0; column < glyph.width; ++column) {
        Blend(left + column, top + glyph.top + row, colour,
              glyph.coverage[static_cast<size_t>(row) * glyph.width + column]);
      }
    }
    x += typeface_.GetAdvance(character) * size;
  }
  return x;
}

float PanelPainter::Measure(const Typeface& typeface, std::u32string_view text, int size) {
  float width = 0;
  for (const char32_t character : text) width += typeface.GetAdvance(character) * size;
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
    if (Measure(typeface, line, size) <= width || line.size() == 1) continue;
    const size_t cut = space > 0 && character < 0x250 ? space : line.size() - 1;
    std::u32string rest = line.substr(cut);
    line.resize(cut);
    lines.push_back(std::move(rest));
    space = 0;
  }
  return lines;
}

uint8_t* PanelPainter::At(int x, int y) {
  return &picture_.rgba[(static_cast<size_t>(y) * picture_.width + x) * 4];
}

void PanelPainter::Blend(int x, int y, uint32_t colour, int coverage) {
  if (x < 0 || y < 0 || x >= picture_.width || y >= picture_.height || coverage == 0) return;
  uint8_t* pixel = At(x, y);
  for (int i = 0; i < 3; ++i) {
    const int wanted = static_cast<int>(colour >> (16 - 8 * i) & 0xFF);
    pixel[i] = static_cast<uint8_t>((pixel[i] * (255 - coverage) + wanted * coverage) / 255);
  }
  pixel[3] = 255;
}

}  // namespace brothwick::host
