/*
 * Cuts, searches, rewrites and classifies text held in UTF-16 units, and converts between text and
 * numbers. Lengths and places count these units, so a character outside the basic plane takes two.
 * The functions share no state; those that take an index check it themselves and throw through
 * ThrowIndex.
 */
#include "kit/runtime/MoreTexts.h"

#include <charconv>
#include <unicode/uchar.h>

#include "runtime/compat/Numbers.h"
#include "runtime/util/Exception.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

String WriteBits(int32_t value, int radix) {
  char digits[32];
  // The unsigned cast writes a negative number as its two's complement: -1 in binary is 32 ones,
  // just what the buffer holds.
  const auto [end, _] =
      std::to_chars(digits, std::end(digits), static_cast<uint32_t>(value), radix);
  return FromUtf8({digits, end});
}

}  // namespace

char16_t StringEx::CharAt(StringView text, int index) {
  if (index < 0 || index >= Length(text)) ThrowIndex(index, Length(text));
  return text[index];
}

String StringEx::SubstringJ(StringView text, int begin, int end) {
  // The end is checked first, so that begin can then be measured against a valid one. Equal ones
  // give an empty text.
  if (end < 0 || end > Length(text)) ThrowIndex(end, Length(text));
  if (begin < 0 || begin > end) ThrowIndex(begin, end);
  return String(text.substr(begin, end - begin));
}

String StringEx::SubstringJ(StringView text, int begin) {
  return SubstringJ(text, begin, Length(text));
}

int StringEx::IndexOf(StringView text, char16_t unit, int from) {
  if (from < 0 || from > Length(text)) ThrowIndex(from, Length(text));
  return static_cast<int>(text.find(unit, from));  // none is -1 here, too
}

int StringEx::LastIndexOf(StringView text, char16_t unit) {
  return static_cast<int>(text.rfind(unit));
}

bool StringEx::StartsWith(StringView text, StringView prefix, int offset) {
  // An empty prefix fits at any offset, even at one that would throw below.
  if (prefix.empty()) return true;
  if (offset < 0) ThrowIndex(offset, Length(text));
  // The length is compared first because substr throws when the offset lies beyond the end.
  return offset < Length(text) && text.substr(offset).starts_with(prefix);
}

String StringUtil::ToWideString(StringView text) {
  String wide(text);
  for (char16_t& unit : wide) {
    // The full-width forms lie 0xFEE0 above ASCII: 'A', 0x41, becomes 0xFF21. The space stays as
    // it is.
    if (unit > u' ' && unit <= u'~') unit += 0xFEE0;
  }
  return wide;
}

String StringUtil::Mask(String text, const Vector<String>& words) {
  for (const String& word : words) {
    if (!word.empty()) text = Replace(text, word, String(word.size(), u'*'));
  }
  return text;
}

bool JCharacter::IsDigit(char16_t unit) { return u_isdigit(unit); }
bool JCharacter::IsUpperCase(char16_t unit) { return u_charType(unit) == U_UPPERCASE_LETTER; }
char16_t JCharacter::ToUpperCase(char16_t unit) { return static_cast<char16_t>(u_toupper(unit)); }
char16_t JCharacter::ToLowerCase(char16_t unit) { return static_cast<char16_t>(u_tolower(unit)); }

String JInteger::ToBinaryString(int32_t value) { return WriteBits(value, 2); }
String JInteger::ToOctalString(int32_t value) { return WriteBits(value, 8); }

int16_t JShort::ParseShort(StringView text, int radix) {
  const int32_t value = JInteger::ParseInt(text, radix);
  const auto number = static_cast<int16_t>(value);
  // With radix 16 the number is taken as a pattern of 16 bits, so 65535 becomes -1. With others it
  // must keep its value: 40000 would turn into -25536 and throws.
  if (radix == 16 ? static_cast<uint16_t>(number) != value : number != value) {
    throw OverflowException(u"The number " + String(text) + u" is too large");
  }
  return number;
}

}  // namespace brothwick
