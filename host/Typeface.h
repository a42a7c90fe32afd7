#pragma once

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

namespace brothwick::host {

enum class Weight { Plain, Bold };

struct GlyphStyle {
  int pixels;  // height of the em box
  Weight weight = Weight::Plain;
  bool italic = false;
  int outline = 0;  // pixels that the letter grows on every side
  friend auto operator<=>(const GlyphStyle&, const GlyphStyle&) = default;
};

struct Glyph {
  int width, height;
  int left, top;  // from the pen, down to the first row: measured from the em box's top
  std::vector<uint8_t> coverage;  // a byte a pixel, top row first
};

// A font at any size. Its widths grow evenly with the size and simply add up; any thread may ask
// for them.
class Typeface {
 public:
  virtual ~Typeface() = default;
  virtual bool Has(char32_t character) const = 0;
  virtual float GetAdvance(char32_t character, Weight weight) const = 0;  // in sizes
  virtual Glyph Draw(char32_t character, GlyphStyle style) = 0;
};

// "default" or "default-ja"; a font that is not there is replaced by the nearest one, with a line
// in the log. Fails when there is no font at all.
class TypefaceLibrary {
 public:
  virtual ~TypefaceLibrary() = default;
  virtual std::shared_ptr<Typeface> Load(std::string_view name) = 0;
};

// The fonts that are installed in the system.
std::unique_ptr<TypefaceLibrary> OpenSystemTypefaces();

}  // namespace brothwick::host
