#pragma once

#include <span>

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

// Cutting, joining and decoding texts.
namespace brothwick::StringUtil {

struct SplitOptions {
  bool trim = true;  // takes characters up to the space off both ends of each piece
  bool skipEmpty = false;
  bool escape = false;  // "\," doesn't split, and every piece goes through Escape
};

// The pieces between the separators. An empty text has none; a text that ends with a separator has
// an empty last one.
Vector<String> Split(StringView text, StringView separator, SplitOptions options = {});

String Trim(StringView text);

// Turns "\t", "\n" and "\\" into tab, line feed and backslash; any other backslash goes, and the
// character after it too.
String Escape(StringView text);

// Every occurrence, from left to right; inserted text is not searched again.
String Replace(StringView text, StringView from, StringView to);

// Pads a text to so many bytes of UTF-8: a kanji counts 3. Longer texts stay as they are.
enum class Align { Left, Right };
String FormatString(StringView text, int length, char16_t padding = u' ',
                    Align align = Align::Right);

Vector<int32_t> SplitIntegers(StringView text, StringView separator);  // empty pieces are skipped

// The lines of a text file in UTF-8, not trimmed.
enum class EmptyLines { Keep, Skip };
Vector<String> LoadStringArray(std::span<const uint8_t> text,
                               EmptyLines emptyLines = EmptyLines::Keep);

// Appends a piece, behind a separator unless it is the first.
void Join(String& text, StringView separator, StringView piece);

String ToLowerCase(StringView text);  // letters of ASCII only

// Reads UTF-8, which some editors begin with a byte-order mark, or else Shift_JIS. Never fails.
String GetString(std::span<const uint8_t> bytes);

}  // namespace brothwick::StringUtil
