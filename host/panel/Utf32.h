#pragma once

#include <codecvt>
#include <locale>
#include <string>

namespace brothwick::host {

using Utf32 = std::wstring_convert<std::codecvt_utf8<char32_t>, char32_t>;

// Whole characters, for drawing and editing. A text that isn't UTF-8 becomes a question mark.
inline std::u32string ToUtf32(const std::string& text) { return Utf32("?", U"?").from_bytes(text); }
inline std::string ToUtf8(const std::u32string& text) { return Utf32("?", U"?").to_bytes(text); }

}  // namespace brothwick::host
