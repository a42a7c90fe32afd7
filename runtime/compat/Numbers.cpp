/*
 * Converts numbers to and from text with std::from_chars and std::to_chars, which pay no heed to
 * the system's locale. Parsing goes through UTF-8: NumberPart trims the text, then ParseWhole or
 * ParseFraction insists that all of the rest is one number. Writing goes through IntegerText and
 * FractionText, which fill a buffer on the stack. The public functions pick the type, the radix
 * and the number of digits.
 */
#include "runtime/compat/Numbers.h"

#include <algorithm>
#include <charconv>

#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

constexpr std::string_view kWhite = " \t\n\v\f\r";

[[noreturn]] void ThrowFormat(StringView text) {
  throw FormatException(u"\"" + String(text) + u"\" is not a number");
}
[[noreturn]] void ThrowOverflow(StringView text) {
  throw OverflowException(u"The number " + String(text) + u" is too large");
}

// What stands between white space, without a plus sign.
std::string NumberPart(StringView text) {
  const std::string all = ToUtf8(text);
  const size_t begin = all.find_first_not_of(kWhite);
  if (begin == std::string::npos) return {};
  std::string number = all.substr(begin, all.find_last_not_of(kWhite) + 1 - begin);
  // from_chars refuses a plus sign, so it goes; in "+-5" it stays, so that the text is refused
  // instead of read as -5.
  if (number.starts_with('+') && !number.starts_with("+-")) number.erase(0, 1);
  return number;
}

// Parses all of `number`, a part of `text`.
template <class T>
T ParseWhole(StringView text, const std::string& number, int radix) {
  T value = 0;
  const char* const end = number.data() + number.size();
  const auto [stop, error] = std::from_chars(number.data(), end, value, radix);
  // The form is checked before the range: "99999999999x" is a format error, although its digits
  // overflow an int32_t, too.
  if (number.empty() || error == std::errc::invalid_argument || stop != end) ThrowFormat(text);
  if (error == std::errc::result_out_of_range) ThrowOverflow(text);
  return value;
}

template <class T>
T ParseInteger(StringView text, int radix) {
  // Any radix but 16 counts as 10.
  if (radix != 16) return ParseWhole<T>(text, NumberPart(text), 10);
  // Unsigned reading lets "ffffffff" through as 4,294,967,295, and the cast makes it -1. A minus
  // sign or white space is refused here.
  return static_cast<T>(ParseWhole<std::make_unsigned_t<T>>(text, ToUtf8(text), 16));
}

void RemoveThousandsSeparators(std::string& number) {
  const size_t wholePart = std::min(number.find_first_of(".eE"), number.size());
  const size_t firstDigit = number.find_first_of("0123456789");
  // Without a digit before the point or exponent there is nothing to remove, as in ".5".
  if (firstDigit >= wholePart) return;
  const auto end = number.begin() + static_cast<std::ptrdiff_t>(wholePart);
  // "1,234.5" becomes "1234.5". A comma elsewhere stays and is refused by the caller.
  number.erase(std::remove(number.begin() + static_cast<std::ptrdiff_t>(firstDigit), end, ','),
               end);
}

template <class T>
T ParseFraction(StringView text) {
  std::string number = NumberPart(text);
  RemoveThousandsSeparators(number);
  // from_chars would also read "inf" and "nan", whose letters are stopped here.
  if (number.find_first_not_of("0123456789.eE+-") != std::string::npos) ThrowFormat(text);
  T value = 0;
  const char* const end = number.data() + number.size();
  const auto [stop, error] = std::from_chars(number.data(), end, value);
  if (number.empty() || error == std::errc::invalid_argument || stop != end) ThrowFormat(text);
  if (error == std::errc::result_out_of_range) {
    // Said of numbers that are too small to differ from zero, too.
    long double wide = 0;
    // Reads again in a wider type: as a float, "1e-50" is accepted as 0, but "1e50" throws.
    std::from_chars(number.data(), end, wide);
    if (wide == 0 || std::abs(wide) >= 1) ThrowOverflow(text);
  }
  return value;
}

template <class T>
String IntegerText(T value, int radix) {
  char digits[72];
  return FromUtf8({digits, std::to_chars(digits, std::end(digits), value, radix).ptr});
}

template <class T>
String FractionText(T value, int digits) {
  // Negative zero equals 0 as well and loses its sign.
  if (value == 0) return u"0";
  if (std::isnan(value)) return u"NaN";
  if (std::isinf(value)) return value > 0 ? u"Infinity" : u"-Infinity";
  char text[32];
  char* const end =
      std::to_chars(text, std::end(text), value, std::chars_format::general, digits).ptr;
  std::replace(text, end, 'e', 'E');
  return FromUtf8({text, end});
}

}  // namespace

int32_t JInteger::ParseInt(StringView text, int radix) {
  return ParseInteger<int32_t>(text, radix);
}
std::optional<int32_t> JInteger::TryParseInt(StringView text, int radix) {
  try {
    return ParseInt(text, radix);
  } catch (const Exception&) {
    return std::nullopt;
  }
}
int64_t JLong::ParseLong(StringView text, int radix) { return ParseInteger<int64_t>(text, radix); }
float JFloat::ParseFloat(StringView text) { return ParseFraction<float>(text); }
double JDouble::ParseDouble(StringView text) { return ParseFraction<double>(text); }

String JInteger::ToString(int32_t value, int radix) {
  return IntegerText(value, radix == 16 ? 16 : 10);
}
String JLong::ToString(int64_t value, int radix) {
  return IntegerText(value, radix == 16 ? 16 : 10);
}
String JInteger::ToHexString(int32_t value) {
  return IntegerText(static_cast<uint32_t>(value), 16);
}
String JFloat::ToString(float value) { return FractionText(value, 7); }
String JDouble::ToString(double value) { return FractionText(value, 15); }

}  // namespace brothwick
