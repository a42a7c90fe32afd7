#pragma once

#include <concepts>
#include <cstdint>
#include <limits>

#include "runtime/util/Exception.h"

namespace brothwick {

// Arithmetic that C++ leaves undefined, made safe for numbers that come out of data.

// Toward zero. What does not fit becomes the nearest number that does; NaN becomes 0.
template <std::signed_integral T = int32_t, std::floating_point F>
constexpr T Truncate(F value) {
  constexpr F kEnd = -static_cast<F>(std::numeric_limits<T>::min());  // one past the largest
  if (value != value) return 0;
  if (value >= kEnd) return std::numeric_limits<T>::max();
  if (value < -kEnd) return std::numeric_limits<T>::min();
  return static_cast<T>(value);
}

// To the nearest whole number, halves away from zero. Doubles hold a float and a half exactly.
constexpr int32_t Round(float value) { return Truncate(value + (value < 0 ? -0.5 : 0.5)); }

// Quotient and remainder toward zero; a zero divisor throws.
template <std::signed_integral T>
constexpr T Divide(T dividend, std::type_identity_t<T> divisor) {
  if (divisor == 0) throw DivideByZeroException(u"Division by zero");
  return divisor == -1 ? -dividend : dividend / divisor;
}
template <std::signed_integral T>
constexpr T Remainder(T dividend, std::type_identity_t<T> divisor) {
  if (divisor == 0) throw DivideByZeroException(u"Division by zero");
  return divisor == -1 ? 0 : dividend % divisor;
}

}  // namespace brothwick
