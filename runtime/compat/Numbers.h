#pragma once

#include <cmath>
#include <cstdint>
#include <limits>
#include <optional>

#include "runtime/compat/Text.h"

// Numbers as texts and back, in the forms that tables, servers and screens rely on, whatever the
// system's language. A text in another form throws a FormatException, a number that is too large an
// OverflowException.
//
// Whole numbers may have white space around them and a sign; with radix 16 they are plain digits
// that give the bits of the type, so "ffffffff" is -1. Fractions may have an exponent and commas
// between their digits; they are written with 7 (float) or 15 (double) digits at most: "0.5", "1",
// "1E+07".
namespace brothwick {

namespace JInteger {
constexpr int32_t MAX_VALUE = std::numeric_limits<int32_t>::max();
constexpr int32_t MIN_VALUE = std::numeric_limits<int32_t>::min();

int32_t ParseInt(StringView text, int radix = 10);
std::optional<int32_t> TryParseInt(StringView text, int radix = 10);  // none instead of a throw
String ToString(int32_t value, int radix = 10);                       // 16 writes the sign: "-ff"
String ToHexString(int32_t value);                                    // the bits: "ffffff01"
}  // namespace JInteger

namespace JLong {
constexpr int64_t MAX_VALUE = std::numeric_limits<int64_t>::max();
constexpr int64_t MIN_VALUE = std::numeric_limits<int64_t>::min();

int64_t ParseLong(StringView text, int radix = 10);
String ToString(int64_t value, int radix = 10);
}  // namespace JLong

namespace JFloat {
constexpr float MAX_VALUE = std::numeric_limits<float>::max();
constexpr float MIN_VALUE = std::numeric_limits<float>::lowest();  // the most negative one
constexpr float NaN = std::numeric_limits<float>::quiet_NaN();

float ParseFloat(StringView text);
String ToString(float value);
}  // namespace JFloat

namespace JDouble {
constexpr double MAX_VALUE = std::numeric_limits<double>::max();
constexpr double MIN_VALUE = std::numeric_limits<double>::lowest();
constexpr double NaN = std::numeric_limits<double>::quiet_NaN();

double ParseDouble(StringView text);
String ToString(double value);
}  // namespace JDouble

}  // namespace brothwick
