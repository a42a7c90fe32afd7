#pragma once

#include <unordered_map>

#include "framework/render/Rectangle.h"
#include "host/Device.h"
#include "host/Typeface.h"

namespace brothwick {

// The letters that a drawing context has drawn lately, each in the size it was drawn in, on a few
// large textures. It only grows while figures that show its letters wait for the graphics card.
class GlyphAtlas {
 public:
  struct Entry {
    host::TextureId texture = 0;  // none for a blank
    RectangleF source;            // in the texture, 0 to 1
    int left = 0, top = 0;        // from the pen and the top of the line, in pixels
    int width = 0, height = 0;
    float advance = 0;  // as a fraction of the size
  };

  const Entry& Find(host::Typeface& typeface, char32_t character, host::GlyphStyle style);

  // Starts afresh when it has grown too large. Only while nothing waits to be drawn.
  void Trim();

 private:
  struct Key {
    const host::Typeface* typeface;
    char32_t character;
    host::GlyphStyle style;
    friend bool operator==(const Key&, const Key&) = default;
  };
  struct KeyHash {
    size_t operator()(const Key& key) const;
  };

  Entry Add(const host::Glyph& glyph);

  std::unordered_map<Key, Entry, KeyHash> entries_;
  std::vector<host::TextureId> pages_;
  int shelfX_ = 0, shelfY_ = 0, shelfHeight_ = 0;  // the row of the newest page that is filling up
};

}  // namespace brothwick
