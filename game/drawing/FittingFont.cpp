/*
 * Shrinks a font in proportion to the room: at height 12, a text 120 wide with room for 60 gets 6.
 */
#include "game/drawing/FittingFont.h"

#include <algorithm>

#include "framework/render/Graphics.h"

namespace brothwick {

Font Lib::GetFittingFont(const Font& font, int textWidth, int room) {
  const int full = font.GetHeight();
  // Never enlarges, and an empty text doesn't divide by zero.
  return font.Resize(std::min(full, full * room / std::max(textWidth, 1)));
}

Font Lib::GetListFont(const Graphics& g, const Vector<String>& names, int width) {
  int widest = 0;
  for (const String& name : names) widest = std::max(widest, g.GetFont().StringWidth(name));
  return GetFittingFont(g.GetFont(), widest, width);
}

}  // namespace brothwick
