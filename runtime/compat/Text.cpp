/*
 * Converts between UTF-8 and UTF-16 one code point at a time. FromUtf8 and ToUtf8 each take code
 * points off the front of a view until it is empty and append them in the other form. Both
 * TakeCodePoint overloads read the first element unasked, so callers must rule out an empty view.
 */
#include "runtime/compat/Text.h"

namespace brothwick {
namespace {

constexpr char32_t kReplacement = 0xFFFD;

// Takes one code point off the front of `bytes`. A bad sequence costs the bytes that could still
// have begun a good one, at least one.
char32_t TakeCodePoint(std::string_view& bytes) {
  const auto at = [&](size_t i) { return static_cast<uint8_t>(bytes[i]); };
  const uint8_t lead = at(0);
  size_t length = 1;
  char32_t point = lead;
  uint8_t lowest = 0x80, highest = 0xBF;  // the narrower range of the second byte
  if (lead >= 0x80) {
    // 0xC0 and 0xC1 could only begin overlong forms, so they count as bad.
    if (lead >= 0xC2 && lead <= 0xDF) {
      length = 2, point = lead & 0x1Fu;
    } else if (lead >= 0xE0 && lead <= 0xEF) {
      length = 3, point = lead & 0x0Fu;
      if (lead == 0xE0) lowest = 0xA0;   // no overlong forms
      if (lead == 0xED) highest = 0x9F;  // no surrogates
    } else if (lead >= 0xF0 && lead <= 0xF4) {
      length = 4, point = lead & 0x07u;
      if (lead == 0xF0) lowest = 0x90;
      // Keeps the result at U+10FFFF or below.
      if (lead == 0xF4) highest = 0x8F;
    } else {
      bytes.remove_prefix(1);
      return kReplacement;
    }
  }
  for (size_t i = 1; i < length; ++i) {
    if (i >= bytes.size() || at(i) < lowest || at(i) > highest) {
      // Only the bytes already accepted go: in E3 81 41 two are dropped, and the 41 is read next
      // as "A".
      bytes.remove_prefix(i);
      return kReplacement;
    }
    // E3 81 82 goes from 0x3 to 0xC1 to 0x3042.
    point = point << 6 | (at(i) & 0x3Fu);
    // The narrower range held for the second byte alone.
    lowest = 0x80, highest = 0xBF;
  }
  bytes.remove_prefix(length);
  return point;
}

void AppendUtf8(std::string& bytes, char32_t point) {
  const auto tail = [&](int shift) { bytes += static_cast<char>(0x80 | (point >> shift & 0x3F)); };
  if (point < 0x80) {
    bytes += static_cast<char>(point);
  } else if (point < 0x800) {
    bytes += static_cast<char>(0xC0 | point >> 6);
    tail(0);
  } else if (point < 0x10000) {
    bytes += static_cast<char>(0xE0 | point >> 12);
    tail(6), tail(0);
  } else {
    bytes += static_cast<char>(0xF0 | point >> 18);
    tail(12), tail(6), tail(0);
  }
}

bool IsHighSurrogate(char32_t unit) { return (unit & 0xFC00) == 0xD800; }
bool IsLowSurrogate(char32_t unit) { return (unit & 0xFC00) == 0xDC00; }

}  // namespace

String FromUtf8(std::string_view bytes) {
  // No sequence gives more units than it has bytes: four bytes make two units, one bad byte makes
  // one.
  String text(bytes.size(), u'\0');  // at least as long as it will be
  char16_t* end = text.data();
  while (!bytes.empty()) {
    const char32_t point = TakeCodePoint(bytes);
    // U+1F600 becomes 0xD83D and 0xDE00; 0xD7C0 is 0xD800 less the 0x40 that 0x10000 >> 10 would
    // add.
    if (point < 0x10000) {
      *end++ = static_cast<char16_t>(point);
    } else {
      *end++ = static_cast<char16_t>(0xD7C0 + (point >> 10));
      *end++ = static_cast<char16_t>(0xDC00 + (point & 0x3FF));
    }
  }
  text.resize(end - text.data());
  return text;
}

String FromUtf8(std::span<const uint8_t> bytes) {
  return FromUtf8({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
}

std::string ToUtf8(StringView text) {
  std::string bytes;
  bytes.reserve(text.size());
  while (!text.empty()) {
    const char32_t point = TakeCodePoint(text);
    AppendUtf8(bytes, IsHighSurrogate(point) || IsLowSurrogate(point) ? kReplacement : point);
  }
  return bytes;
}

char32_t TakeCodePoint(StringView& text) {
  const char32_t unit = text[0];
  // A surrogate without its partner is taken alone and returned as it is.
  const bool isPair = IsHighSurrogate(unit) && text.size() > 1 && IsLowSurrogate(text[1]);
  const char32_t point = isPair ? ((unit - 0xD7C0) << 10) + (text[1] - 0xDC00) : unit;
  text.remove_prefix(isPair ? 2 : 1);
  return point;
}

}  // namespace brothwick
