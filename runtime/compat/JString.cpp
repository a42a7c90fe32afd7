/*
 * Turns Shift_JIS bytes into UTF-16 by looking each code up in a table of 65,536 units. The first
 * call of GetUnicode builds the table with ICU, and later calls share it and only read it. GetSJIS
 * joins lead and trail bytes into the codes that index it.
 */
#include "runtime/compat/JString.h"

#include <memory>
#include <unicode/ucnv.h>

#include "runtime/util/Exception.h"

namespace brothwick::JString {
namespace {

bool IsLead(uint8_t byte) {
  return (byte >= 0x81 && byte <= 0x9F) || (byte >= 0xE0 && byte <= 0xFC);
}

// What the system's library says of a character of two bytes; 0 for none and for private ones.
char16_t Decode(UConverter* converter, int lead, int trail) {
  const char bytes[] = {static_cast<char>(lead), static_cast<char>(trail)};
  char16_t units[4];
  UErrorCode error = U_ZERO_ERROR;
  const int length = ucnv_toUChars(converter, units, 4, bytes, 2, &error);
  const bool isPrivate = units[0] >= 0xE000 && units[0] <= 0xF8FF;
  return U_FAILURE(error) || length != 1 || units[0] == 0xFFFD || isPrivate ? 0 : units[0];
}

std::unique_ptr<char16_t[]> MakeTable() {
  auto table = std::make_unique<char16_t[]>(0x10000);
  for (int code = 0x01; code < 0x80; ++code) table[code] = static_cast<char16_t>(code);
  // Half-width katakana take one byte: 0xA1 becomes U+FF61, 0xDF becomes U+FF9F.
  for (int code = 0xA1; code <= 0xDF; ++code) table[code] = static_cast<char16_t>(0xFEC0 + code);

  UErrorCode error = U_ZERO_ERROR;
  const std::unique_ptr<UConverter, void (*)(UConverter*)> converter(
      ucnv_open("windows-31j", &error), ucnv_close);
  if (U_FAILURE(error)) throw NotSupportedException(u"The system cannot read Shift_JIS");
  for (int lead = 0x81; lead <= 0xFC; ++lead) {
    if (!IsLead(static_cast<uint8_t>(lead))) continue;
    for (int trail = 0x40; trail <= 0xFC; ++trail) {
      // Codes that are never written here, such as a lead byte alone, keep the 0 from make_unique.
      table[lead << 8 | trail] = Decode(converter.get(), lead, trail);
    }
  }
  return table;
}

}  // namespace

char16_t GetUnicode(uint16_t code) {
  // If MakeTable throws, the next call tries again.
  static const std::unique_ptr<char16_t[]> table = MakeTable();
  return table[code];
}

String GetSJIS(std::span<const uint8_t> bytes) {
  String text;
  for (size_t i = 0; i < bytes.size(); ++i) {
    int code = bytes[i];
    if (IsLead(bytes[i])) {
      if (++i == bytes.size()) ThrowIndex(i, bytes.size());
      // The pair 0x82, 0xA0 becomes the code 0x82A0, which is U+3042.
      code = code << 8 | bytes[i];
    }
    text += GetUnicode(static_cast<uint16_t>(code));
  }
  return text;
}

}  // namespace brothwick::JString
