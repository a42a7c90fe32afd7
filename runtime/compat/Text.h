#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>

namespace brothwick {

// All text of the game is UTF-16: lengths, indexes and cuts count its units, so the rules of the
// game are right without thinking. UTF-8 lives at the edges: files, network, log, libraries.
using String = std::u16string;
using StringView = std::u16string_view;

// Every malformed sequence becomes U+FFFD; nothing fails.
String FromUtf8(std::string_view bytes);
String FromUtf8(std::span<const uint8_t> bytes);
std::string ToUtf8(StringView text);

// The same characters as raw bytes, for streams and files.
inline std::span<const uint8_t> AsBytes(std::string_view text) {
  return {reinterpret_cast<const uint8_t*>(text.data()), text.size()};
}

// Takes one character off the front of a text that isn't empty: one unit or a surrogate pair.
char32_t TakeCodePoint(StringView& text);

}  // namespace brothwick
