#pragma once

#include <cstdint>
#include <optional>
#include <span>

#include "kit/runtime/Circle.h"
#include "kit/runtime/Transform.h"
#include "kit/runtime/Vector3D.h"
#include "runtime/compat/Vector.h"

// Geometry on the ground, for touches, walking paths and drawing: a Vector3D stands for its X and
// Z. Angles are in degrees. Nothing here fails on a degenerate figure; the floats of its result are
// infinite or NaN then.
namespace brothwick::MivraMath {

// Whether things touch. A point on the edge of a rectangle is outside; everywhere else edges count.
template <class T>
bool CheckHitPointRect(BasicPoint<T> p, BasicRect<T> rect) {
  return p.X > rect.Left() && p.X < rect.Right() && p.Y > rect.Top() && p.Y < rect.Bottom();
}
template <class T>
bool CheckHitRect(BasicRect<T> a, BasicRect<T> b) {
  return a.Left() <= b.Right() && a.Top() <= b.Bottom() && a.Right() >= b.Left() &&
         a.Bottom() >= b.Top();
}
bool CheckHitPointCircle(PointF p, CircleF circle);
bool CheckHitCircle(CircleF a, CircleF b);
bool CheckHitPointBox(PointF p, PointF min, PointF max);  // the height, too
bool CheckHitPointTriangle(PointF p, PointF v1, PointF v2, PointF v3);
bool IsContainPoint(std::span<const PointF> convexPolygon, PointF p);

// Where the segments AB and CD cross, their ends included. Parallel ones never do.
std::optional<Point> CheckHitLine(Point a, Point b, Point c, Point d);
std::optional<PointF> CheckHitLine(PointF a, PointF b, PointF c, PointF d);
bool CheckHitLinePlane(PointF a1, PointF a2, PointF b1, PointF b2);  // counts touching parallels
bool CheckHitLineRect(PointF p1, PointF p2, RectF rect);

// Where the way from p1 to p2 enters a circle, and after which part of it.
struct Hit {
  PointF CrossPoint;
  float DeltaTime;
};
std::optional<Hit> CheckHitLineCircle(PointF p1, PointF p2, CircleF circle);

// The point of a line that is nearest to p; none when the line is a point.
std::optional<PointF> GetCrossPlane(PointF a1, PointF a2, PointF p);
PointF GetCrossLine(PointF v1, PointF v2, PointF v3, PointF v4);  // of two endless lines

// On which side of the way from `from` to `to` a point lies: 1, -1, or 0 on the line.
int GetLineSide(PointF p, PointF from, PointF to);

float VecToAngle(float x, float z);      // from the z axis toward the x axis, below 360
float VecToAngle(PointF v1, PointF v2);  // from one direction to the other, below 360
float GetDifferenceAngle(float angle1, float angle2);  // the smaller way round

Vector3D GetNormalVector(const Vector3D& p1, const Vector3D& p2, const Vector3D& p3);
PointF GetNormalVector2D(PointF v1, PointF v2);

// A point as an eye with the given angle of view sees it on a picture of 240 by 240.
Vector3D TransPoint(const Vector3D& point, const Transform& view, int viewAngle);

float GetTriangleArea(PointF a, PointF b, PointF c);
CircleF GetInscribedCircle(PointF a, PointF b, PointF c);
CircleF GetCircumscribedCircle(PointF a, PointF b, PointF c);
enum class TriangleSide { AB, BC, CA };
CircleF GetEscribedCircle(PointF a, PointF b, PointF c, TriangleSide touched = TriangleSide::AB);

// A throw on level ground. An angle that no throw reaches is NaN.
float GetArrivalAngle(float speed, float gravity, float distance);
float GetArrivalDistance(float speed, float gravity, float angle);
float GetArrivalSpeed(float gravity, float angle, float distance);

int32_t Pow(int32_t base, int32_t exponent);  // 1 for exponents below 1
int64_t Sqrt(int64_t square);                 // sometimes rounds up: 8 gives 3, and so does 10
float Cbrt(float cube);

void Sort(std::span<int32_t> numbers);
// Sorts rows by one of their columns. They stay ascending; what comes back may be the other way
// round.
enum class SortOrder { Ascending, Descending };
using Rows = Vector<Vector<int32_t>>;
Rows QSort(Rows& rows, int column, SortOrder order);

}  // namespace brothwick::MivraMath
