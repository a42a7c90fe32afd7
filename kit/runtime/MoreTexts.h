#pragma once

#include <cstdint>

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

// What the program's own families of functions for texts, characters and numbers lack.
namespace brothwick {

// Indexes that are checked and fit an int.
namespace StringEx {
inline int Length(StringView text) { return static_cast<int>(text.size()); }
char16_t CharAt(StringView text, int index);

// From `begin` up to, not including, `end`.
String SubstringJ(StringView text, int begin, int end);
String SubstringJ(StringView text, int begin);

// The place of a character, or -1.
int IndexOf(StringView text, char16_t unit, int from = 0);
int LastIndexOf(StringView text, char16_t unit);

bool StartsWith(StringView text, StringView prefix, int offset);
}  // namespace StringEx

namespace StringUtil {
String ToWideString(StringView text);  // printable ASCII in its full-width forms

// Puts as many asterisks in the place of each of these words. Later words see what earlier ones
// left.
String Mask(String text, const Vector<String>& words);
}  // namespace StringUtil

namespace JCharacter {
bool IsDigit(char16_t unit);  // a full-width "１" is one too
bool IsUpperCase(char16_t unit);
char16_t ToUpperCase(char16_t unit);
char16_t ToLowerCase(char16_t unit);
}  // namespace JCharacter

namespace JInteger {  // the bits, without leading zeros
String ToBinaryString(int32_t value);
String ToOctalString(int32_t value);
}  // namespace JInteger

namespace JShort {
constexpr int16_t MAX_VALUE = INT16_MAX;
constexpr int16_t MIN_VALUE = INT16_MIN;

int16_t ParseShort(StringView text, int radix = 10);
}  // namespace JShort

}  // namespace brothwick
