#include "runtime/math/FastMath.h"

#include <numbers>

namespace brothwick {
namespace {

double ToRadians(double degrees) { return degrees * std::numbers::pi / 180; }

}  // namespace

float FastMath::Sin(float degrees) { return static_cast<float>(std::sin(ToRadians(degrees))); }

float FastMath::Cos(float degrees) { return static_cast<float>(std::cos(ToRadians(degrees))); }

float FastMath::Atan2(float x, float y) {
  const double radians = std::atan2(double{y}, double{x});
  const float degrees = static_cast<float>(radians * 180 / std::numbers::pi);
  return y < 0 ? degrees + 180 : degrees;
}

}  // namespace brothwick
