#pragma once

#include "runtime/math/Rect.h"

namespace brothwick {

// Round shapes beside the program's points and rectangles, which convert in the same way.

// A circle on the ground.
template <class T>
struct BasicCircle {
  BasicPoint<T> Position;
  T Radius = 0;

  template <class U>
  constexpr explicit(std::is_same_v<U, int32_t>) operator BasicCircle<U>() const {
    return {BasicPoint<U>(Position), ConvertCoordinate<U>(Radius)};
  }
  friend constexpr bool operator==(const BasicCircle&, const BasicCircle&) = default;
};
using Circle = BasicCircle<int32_t>;
using CircleF = BasicCircle<float>;

// A circle on the ground and the height of what stands on it.
template <class T>
struct BasicCylinder {
  BasicCircle<T> Circle;
  T Height = 0;

  template <class U>
  constexpr explicit(std::is_same_v<U, int32_t>) operator BasicCylinder<U>() const {
    return {BasicCircle<U>(Circle), ConvertCoordinate<U>(Height)};
  }
  friend constexpr bool operator==(const BasicCylinder&, const BasicCylinder&) = default;
};
using Cylinder = BasicCylinder<int32_t>;
using CylinderF = BasicCylinder<float>;

}  // namespace brothwick
