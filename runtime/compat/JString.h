#pragma once

#include <span>

#include "runtime/compat/Numbers.h"
#include "runtime/compat/Text.h"

namespace brothwick::JString {

inline String ValueOf(int32_t value) { return JInteger::ToString(value); }
inline String ValueOf(int64_t value) { return JLong::ToString(value); }
inline String ValueOf(float value) { return JFloat::ToString(value); }
inline String ValueOf(double value) { return JDouble::ToString(value); }

// Text in Shift_JIS, as Windows knows it (code page 932). Each code gives one unit, an unknown one
// U+0000. A text that ends inside a character throws.
String GetSJIS(std::span<const uint8_t> bytes);
char16_t GetUnicode(uint16_t code);

}  // namespace brothwick::JString
