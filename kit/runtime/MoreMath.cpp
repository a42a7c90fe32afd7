/*
 * Wraps the standard trigonometry so that it works in degrees, and turns floats into whole numbers
 * with 12 binary places.
 */
#include "kit/runtime/MoreMath.h"

#include "kit/runtime/JMath.h"
#include "runtime/compat/Numbers.h"
#include "runtime/math/Arithmetic.h"

namespace brothwick {
namespace {

float Degrees(double radians) { return static_cast<float>(JMath::ToDegrees(radians)); }

}  // namespace

float FastMath::Tan(float degrees) {
  return std::isfinite(degrees) ? static_cast<float>(std::tan(JMath::ToRadians(degrees))) : 0;
}

float FastMath::Asin(float a) {
  // Asked first, for NaN fails both comparisons below and would slip through the range check.
  if (std::isnan(a)) throw ArgumentException(u"asin of no number");
  if (a < -1 || a > 1) {
    throw ArithmeticException(u"asin OutOfRange:" + JFloat::ToString(a) + u" / [-1, 1]");
  }
  return Degrees(std::asin(double{a}));
}

float FastMath::Acos(float a) { return Degrees(std::acos(double{a})); }

float FastMath::Atan(float a) { return Degrees(std::atan(double{a})); }

float FastMath::Atan2(float x, float y) {
  const float degrees = Degrees(std::atan2(double{y}, double{x}));
  // Below the x axis atan2 gives negative angles. Half a turn leads to the other end of the same
  // line: (1, -1) gives -45, then 135.
  return y < 0 ? degrees + 180 : degrees;
}

int32_t FastMath::FloatToInnerInt(float value) {
  const float scaled = value * 4096;
  // The limit applies after scaling, so magnitudes above 524288 throw. 1.5 becomes 6144.
  if (std::abs(scaled) > 2147483648.0f) {
    throw ArgumentException(JFloat::ToString(value) + u" is too large for 12 binary places");
  }
  return Truncate(scaled);
}

}  // namespace brothwick
