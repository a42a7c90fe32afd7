#pragma once

#include "runtime/math/Rect.h"

// Further ways along which things move, beside those of Graph.
namespace brothwick::Curves {

// A point of the way from p1 to p3 that is drawn towards p2, at t of 4096.
PointF BezierF(PointF p1, PointF p2, PointF p3, int t);

// Slows down on the way from v1 to v2, and stops a last little step short of it.
int Lerp(int v1, int v2, int length, int frame);

}  // namespace brothwick::Curves
