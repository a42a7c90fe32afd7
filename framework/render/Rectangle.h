#pragma once

namespace brothwick {

// Four edges, y growing downwards: the right and the bottom one lie just past what is covered.
// Nothing orders them, so a mirrored rectangle has a negative width.
template <class T>
struct BasicRectangle {
  T left = 0, top = 0, right = 0, bottom = 0;

  constexpr T Width() const { return right - left; }
  constexpr T Height() const { return bottom - top; }
  friend constexpr bool operator==(const BasicRectangle&, const BasicRectangle&) = default;
};

using Rectangle = BasicRectangle<int>;
using RectangleF = BasicRectangle<float>;

}  // namespace brothwick
