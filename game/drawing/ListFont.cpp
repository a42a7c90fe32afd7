/*
 * Picks one font size for a whole list, so that its widest name fits.
 */
#include "game/drawing/ListFont.h"

#include "framework/render/Graphics.h"

namespace brothwick {

Font Lib::GetListFont(const Graphics& g, const Vector<String>& names, int width) {
  const Font& font = g.GetFont();
  const int full = font.GetHeight();
  int size = full;
  for (const String& name : names) {
    // At height 12 and width 60, a name 80 wide asks for 720 / 80 = 9.
    size = std::min(size, full * width / std::max(font.StringWidth(name), 1));
  }
  return font.Resize(size);
}

}  // namespace brothwick
