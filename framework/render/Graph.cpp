/*
 * Computes points on two kinds of curve: an eased way between two values, held within their range,
 * and a quadratic curve weighted by three points.
 */
#include "framework/render/Graph.h"

#include <algorithm>

#include "runtime/math/Arithmetic.h"
#include "runtime/math/FastMath.h"

namespace brothwick {
namespace {

// In floats at every step, whatever the ends are made of.
template <class T>
T Ease(T v0, T v1, T length, T frame, float edging) {
  if (frame < 0) return v0;
  // Also catches a length of 0, which would otherwise be a divisor below.
  if (frame >= length) return v1;
  constexpr float kPi = 3.1415927f;
  const float way = static_cast<float>(frame) / static_cast<float>(length);
  // From 0 to 100 in 10 frames with an edging of 100, frame 5 has a way of 0.5 and a bulge of
  // about 0.318, which gives 81 in whole numbers.
  const float bulge = FastMath::Sin(way * kPi * 180 / kPi) * (edging / 314.15927f);
  const float value = static_cast<float>(v0) + static_cast<float>(v1 - v0) * (way + bulge);
  const auto [least, most] = std::minmax(v0, v1);
  if constexpr (std::is_integral_v<T>) {
    return std::clamp(Truncate<T>(value), least, most);
  } else {
    return std::clamp(value, least, most);
  }
}

}  // namespace

int Graph::Easing(int v0, int v1, int length, int frame, int edging) {
  return Ease(v0, v1, length, frame, static_cast<float>(edging));
}

int64_t Graph::Easing(int64_t v0, int64_t v1, int64_t length, int64_t frame, int edging) {
  return Ease(v0, v1, length, frame, static_cast<float>(edging));
}

float Graph::Easing(float v0, float v1, float length, float frame, float edging) {
  return Ease(v0, v1, length, frame, edging);
}

Point Graph::Bezier(Point p1, Point p2, Point p3, int t) {
  const int64_t a = t, d = 4096 - a;
  const auto mix = [&](int64_t c1, int64_t c2, int64_t c3) {
    // The three weights add up to 4096 squared, which is 1 << 24: at t of 2048, coordinates 0, 100
    // and 40 give 60. The products need 64 bits.
    return static_cast<int>((d * d * c1 + 2 * d * a * c2 + a * a * c3) / (1 << 24));
  };
  return {mix(p1.X, p2.X, p3.X), mix(p1.Y, p2.Y, p3.Y)};
}

}  // namespace brothwick
