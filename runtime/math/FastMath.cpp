/*
 * Works in double from degrees through radians and narrows only the finished sine or cosine to
 * float.
 */
#include "runtime/math/FastMath.h"

#include <numbers>

namespace brothwick {
namespace {

double ToRadians(double degrees) { return degrees * std::numbers::pi / 180; }

}  // namespace

float FastMath::Sin(float degrees) { return static_cast<float>(std::sin(ToRadians(degrees))); }

float FastMath::Cos(float degrees) { return static_cast<float>(std::cos(ToRadians(degrees))); }

}  // namespace brothwick
