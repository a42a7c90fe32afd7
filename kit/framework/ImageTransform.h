#pragma once

#include "runtime/math/Rect.h"

namespace brothwick {

// Where a picture goes that is scaled, then turned, then moved: as whole numbers, for a device that
// knows no others.
struct ImageTransform {
  int x = 0, y = 0;
  float scaleX = 1, scaleY = 1;
  float rotate = 0;                        // degrees, clockwise
  int localX = 0, localY = 0;              // moves the picture before it is scaled and turned
  int imageX = 0, imageY = 0;              // the same, for a picture that is only a part
  float imageScaleX = 1, imageScaleY = 1;  // scales the picture, but none of its ways

  // In parts of 4096. The point (u, v) goes to (a * u + b * v + x, c * u + d * v + y).
  struct Fixed {
    int a, b, x, c, d, y;
    friend bool operator==(const Fixed&, const Fixed&) = default;
  };
  Fixed GetTransform() const;
  Point GetPoint() const;  // where the picture's corner goes
};

}  // namespace brothwick
