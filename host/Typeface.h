#pragma once

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

namespace brothwick::host {

struct GlyphStyle {
  int pixels;  // height of the em box
  bool bold = false;
  bool italic = false;
  friend auto operator<=>(const GlyphStyle&, const GlyphStyle&) = default;
};

struct Glyph {
  int width, height;
  int left, top;  // from the pen, down to the first row: measured from the em box's top
  std::vector<uint8_t> coverage;  // a byte a pixel, top row first
};

// A font at any size. Advances are unhinted, so that widths add up.
class Typeface {
 public:
  virtual ~Typeface() = default;
  virtual bool Has(char32_t character) = 0;
  virtual float GetAdvance(char32_t character, GlyphStyle style) = 0;
  virtual Glyph Draw(char32_t character, GlyphStyle style) = 0;
};

// "default" or "default-ja"; a font that is not there is replaced by the nearest one, with a line
// in the log.
class TypefaceLibrary {
 public:
  virtual ~TypefaceLibrary() = default;
  virtual std::shared_ptr<Typeface> Load(std::string_view name) = 0;
};

}  // namespace brothwick::host
