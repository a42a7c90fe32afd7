#include "kit/framework/Curves.h"

#include <algorithm>

namespace brothwick::Curves {

PointF BezierF(PointF p1, PointF p2, PointF p3, int t) {
  const auto a = static_cast<float>(t), d = static_cast<float>(4096 - t);
  const auto mix = [&](float c1, float c2, float c3) {
    return (a * (a * c3) + ((c2 + c2) * a * d + d * (d * c1))) * 5.9604645e-8f;
  };
  return {mix(p1.X, p2.X, p3.X), mix(p1.Y, p2.Y, p3.Y)};
}

int Lerp(int v1, int v2, int length, int frame) {
  constexpr int64_t kOne = 100'000'000;
  const int64_t steps = length, done = std::min(frame, length - 1);
  if (done < 1) return v1;
  const int64_t step = (v2 * kOne - v1 * kOne) / (steps * (steps + 1) / 2);
  return static_cast<int>((v1 * kOne + step * (done * steps - done * (done - 1) / 2)) / kOne);
}

}  // namespace brothwick::Curves
