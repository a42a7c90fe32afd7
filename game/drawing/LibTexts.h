#pragma once

#include <cstdint>
#include <span>

#include "framework/text/TextFormat.h"
#include "runtime/compat/Text.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;
class TextLayout;

// Of texts in windows, and of the names in them.
inline constexpr int COLOR_FONT_BLACK = 0xFF1E1E1E, COLOR_FONT_BLUE = 0xFF1D33AB,
                     COLOR_FONT_BROWN = 0xFF6B271F, COLOR_FONT_RED = 0xFFE02020,
                     COLOR_FONT_DARK_RED = 0xFFD61C08;

// Texts as screens show them. Plain ones are drawn by Graphics, whole paragraphs by TextLayout.
namespace Lib {

String Comma(int64_t value);  // 1,234,567

enum class Digits { Grouped, Plain };
String YEN(int64_t value, StringView unit = u"Ｇ", Digits digits = Digits::Grouped);

// A line that gets smaller where it would be wider than this, in any language.
void DrawFitting(Graphics& g, StringView text, int x, int y, int width, int anchor, int color);
// The format in which a translated text fits the width: the given one, or as small a font as it
// takes, moved down by half of what it shrank. Japanese always fits.
TextFormat LF(Graphics& g, StringView text, int width, StringView format = u"");

// Names can be long. Without what somebody is known for, 会社員のサトウ is サトウ. A translation
// may know only the whole name.
StringView GetShortName(StringView name);
// Where there may be too little room, it comes to that, or gets smaller.
void DrawName(Graphics& g, StringView name, int x, int y, int width);

// For texts that are typed out quickly. They never shrink: translations are written to fit.
TextLayout CreateTextLayout(Size size, int color, int lineSpace);

// The first colour is the widest outline, the last one the text itself.
void DrawStringBold(Graphics& g, StringView text, float x, float y, int anchor,
                    std::span<const int> colors, const TextFormat& format = {});

// Texts without their tags; `arguments`, separated by tabs, take the places of <0>, <1> and so on.
String GetEraseTagStr(StringView text, StringView arguments = u"");
int TagStringWidth(Graphics& g, StringView text, StringView arguments = u"");

}  // namespace Lib
}  // namespace brothwick
