#pragma once

#include <cstdint>

#include "runtime/math/Rect.h"

namespace brothwick {

// Curves along which values grow and things move. Prices come out of them, so every digit counts.
class Graph {
 public:
  // From v0 to v1 in `length` frames. With an edging of 100 the move starts at twice the speed and
  // ends gently, with -100 the other way round; it never leaves the range of both ends.
  static int Easing(int v0, int v1, int length, int frame, int edging);
  static float Easing(float v0, float v1, float length, float frame, float edging);

  // A point of the way from p1 to p3 that is drawn towards p2, at t of 4096.
  static Point Bezier(Point p1, Point p2, Point p3, int t);

  // For other editions: nothing in the program calls these.
  static int64_t Easing(int64_t v0, int64_t v1, int64_t length, int64_t frame, int edging);
};

}  // namespace brothwick
