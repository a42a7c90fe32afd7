#pragma once

#include <cstdint>

#include "framework/text/TextFormat.h"
#include "runtime/compat/Text.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;
class TextLayout;

// Numbers and texts as screens show them.
namespace Lib {

String Comma(int64_t value);  // 1,234,567

enum class Digits { Grouped, Plain };
String YEN(int64_t value, StringView unit = u"Ｇ", Digits digits = Digits::Grouped);

// The format in which a translated text fits the width: the given one, or as small a font as it
// takes, moved down by half of what it shrank. Japanese always fits.
TextFormat LF(Graphics& g, StringView text, int width, StringView format = u"");

// For texts that are typed out quickly. They never shrink: translations are written to fit.
TextLayout CreateTextLayout(Size size, int color, int lineSpace);

}  // namespace Lib
}  // namespace brothwick
