/*
 * Cuts, trims, unescapes, pads, joins and decodes texts. Split is the core: it finds the
 * separators, then sends each piece through Escape and Trim as its options ask, and SplitIntegers
 * and LoadStringArray are built on it. The functions keep no state between calls.
 */
#include "runtime/util/StringUtil.h"

#include <algorithm>
#include <array>
#include <utility>

#include "runtime/compat/JString.h"

namespace brothwick::StringUtil {
namespace {

// Whether the separator at `at` is one of the piece's own characters: an odd number of backslashes
// stands before it.
bool IsEscaped(StringView text, size_t pieceStart, size_t at) {
  // Backslashes pair up from the left: before the separator, one makes it part of the piece, while
  // two are one literal backslash and the separator cuts.
  size_t backslashes = 0;
  while (at - backslashes > pieceStart && text[at - backslashes - 1] == u'\\') ++backslashes;
  return backslashes % 2 == 1;
}

}  // namespace

Vector<String> Split(StringView text, StringView separator, SplitOptions options) {
  Vector<String> pieces;
  if (text.empty()) return pieces;
  if (separator.empty()) throw ArgumentException(u"A text is cut at no separator");
  String kept;  // of the piece, up to its last escaped separator
  for (size_t start = 0, from = 0; start != StringView::npos;) {
    const size_t at = text.find(separator, from);
    if (options.escape && at != StringView::npos && IsEscaped(text, from, at)) {
      // The backslash is left out here, as Escape would drop it together with the character after
      // it. With "," as separator, "a\,b,c" first keeps "a," and then gives "a,b" and "c".
      kept.append(text.substr(from, at - from - 1)).append(separator);
      from = at + separator.size();
      continue;
    }
    String piece = std::exchange(kept, {});
    piece += text.substr(from, at - from);
    start = from = at == StringView::npos ? at : at + separator.size();
    // Unescaping comes first, so a tab written as "\t" at either end is trimmed too, and skipEmpty
    // judges what is left.
    if (options.escape) piece = Escape(piece);
    if (options.trim) piece = Trim(piece);
    if (!options.skipEmpty || !piece.empty()) pieces.AddElement(std::move(piece));
  }
  return pieces;
}

String Trim(StringView text) {
  while (!text.empty() && text.front() <= u' ') text.remove_prefix(1);
  while (!text.empty() && text.back() <= u' ') text.remove_suffix(1);
  return String(text);
}

String Escape(StringView text) {
  String plain;
  for (size_t i = 0; i < text.size(); ++i) {
    if (text[i] != u'\\') {
      plain += text[i];
    } else if (++i < text.size()) {
      if (text[i] == u't') plain += u'\t';
      if (text[i] == u'n') plain += u'\n';
      if (text[i] == u'\\') plain += u'\\';
    }
  }
  return plain;
}

String Replace(StringView text, StringView from, StringView to) {
  // An empty pattern would be found at the start each time without shortening the text, and the
  // loop below would never end.
  if (from.empty()) throw ArgumentException(u"Nothing was given to be replaced");
  String result;
  for (size_t at; (at = text.find(from)) != StringView::npos;) {
    result.append(text.substr(0, at)).append(to);
    text.remove_prefix(at + from.size());
  }
  return result.append(text);
}

String FormatString(StringView text, int length, char16_t padding, Align align) {
  const int width = static_cast<int>(ToUtf8({&padding, 1}).size());
  const int missing = length - static_cast<int>(ToUtf8(text).size());
  // Rounds up to whole characters: 4 missing bytes and a padding of 3 bytes make (4 + 2) / 3 = 2
  // characters, so the result may exceed the length.
  const String pad(missing > 0 ? (missing + width - 1) / width : 0, padding);
  return align == Align::Left ? String(text) + pad : pad + String(text);
}

Vector<int32_t> SplitIntegers(StringView text, StringView separator) {
  Vector<int32_t> numbers;
  // Trimming stays on by default, so "1, ,2" gives 1 and 2.
  for (const String& piece : Split(text, separator, {.skipEmpty = true})) {
    numbers.AddElement(JInteger::ParseInt(piece));
  }
  return numbers;
}

Vector<String> LoadStringArray(std::span<const uint8_t> text, EmptyLines emptyLines) {
  return Split(FromUtf8(text), u"\n", {.trim = false, .skipEmpty = emptyLines == EmptyLines::Skip});
}

void Join(String& text, StringView separator, StringView piece) {
  if (!text.empty()) text += separator;
  text += piece;
}

String ToLowerCase(StringView text) {
  String lower(text);
  for (char16_t& unit : lower) {
    if (unit >= u'A' && unit <= u'Z') unit += u'a' - u'A';
  }
  return lower;
}

String GetString(std::span<const uint8_t> bytes) {
  constexpr std::array<uint8_t, 3> kByteOrderMark{0xEF, 0xBB, 0xBF};
  const bool isMarked = bytes.size() >= kByteOrderMark.size() &&
                        std::ranges::equal(bytes.first<kByteOrderMark.size()>(), kByteOrderMark);
  if (isMarked) bytes = bytes.subspan(kByteOrderMark.size());
  String text = FromUtf8(bytes);
  // A replacement character stands for malformed bytes, unless it was there from the start.
  if (text.find(u'\uFFFD') == String::npos) return text;
  // Encoding the text again gives the same bytes only if nothing was replaced.
  if (std::ranges::equal(AsBytes(ToUtf8(text)), bytes)) return text;
  try {
    return JString::GetSJIS(bytes);
  } catch (const IndexOutOfRangeException&) {
    return text;
  }
}

}  // namespace brothwick::StringUtil
