#pragma once

#include "framework/text/Font.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class Graphics;

namespace Lib {

// The same font, smaller where a text that is so wide in it has less room.
Font GetFittingFont(const Font& font, int textWidth, int room);
// For the names of a list: the largest letters in which the longest one fits.
Font GetListFont(const Graphics& g, const Vector<String>& names, int width);

}  // namespace Lib
}  // namespace brothwick
