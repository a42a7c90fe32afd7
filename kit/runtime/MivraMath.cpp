/*
 * Answers questions of plane geometry, such as whether shapes touch, where lines cross and which
 * circles belong to a triangle, and adds throws, whole-number powers and roots, and sorting of
 * rows. The methods keep no state and build on a few helpers: both CheckHitLine forms share
 * CrossSegments, the segment tests share Straddles, and two of the triangle circles share
 * WeightedCircle. Where there may be no answer, some return an empty optional, while others rely
 * on the caller to rule out such input.
 */
#include "kit/runtime/MivraMath.h"

#include <algorithm>
#include <cmath>

#include "kit/runtime/ArrayUtil.h"
#include "kit/runtime/MoreMath.h"
#include "runtime/compat/Numbers.h"

namespace brothwick {
namespace {

float Distance(PointF a, PointF b) { return std::sqrt((b - a).Dot(b - a)); }

// Solves a + ab * alongAb = c + cd * alongCd with cross products. For (0,0)-(4,4) and (0,4)-(4,0)
// across is -32 and both shares are -16 / -32 = 0.5, so they cross at (2,2). Parallel segments
// give nothing, even if they overlap. The height is simply that of a.
template <class T>
std::optional<BasicPoint<T>> CrossSegments(BasicPoint<T> a, BasicPoint<T> b, BasicPoint<T> c,
                                           BasicPoint<T> d) {
  const BasicPoint<T> ab = b - a, cd = d - c, ac = c - a;
  const T across = ab.Cross(cd);
  if (across == 0) return std::nullopt;
  const float alongCd = static_cast<float>(ac.Cross(ab)) / static_cast<float>(across);
  const float alongAb = static_cast<float>(ac.Cross(cd)) / static_cast<float>(across);
  if (alongCd > 1 || alongCd < 0 || alongAb > 1 || alongAb < 0) return std::nullopt;

  // Segments along an axis give their own coordinate, free of rounding.
  const auto place = [&](T startAb, T wayAb, T startCd, T wayCd) {
    if (wayCd == 0) return startCd;
    if (wayAb == 0) return startAb;
    return ConvertCoordinate<T>(static_cast<float>(startAb) + static_cast<float>(wayAb) * alongAb);
  };
  return BasicPoint<T>{place(a.X, ab.X, c.X, cd.X), place(a.Y, ab.Y, c.Y, cd.Y), a.H};
}

// Whether the spans of the two segments on one axis have something in common.
bool SpansMeet(float a1, float a2, float b1, float b2) {
  const auto [lowest, highest] = std::minmax(a1, a2);
  return !(highest < b1 && highest < b2) && !(lowest > b1 && lowest > b2);
}

// Whether the ends of a segment do not both lie on the same side of a line.
bool Straddles(PointF line1, PointF line2, PointF end1, PointF end2) {
  const PointF way = line2 - line1;
  return way.Cross(end1 - line1) * way.Cross(end2 - line1) <= 0;
}

// The circle around the mean of the corners, weighted with the lengths of the sides opposite them.
CircleF WeightedCircle(PointF a, PointF b, PointF c, float weightA, float weightB, float weightC) {
  // The sum must not be 0, which rules out three corners in one place.
  const float sum = weightA + weightB + weightC;
  const PointF centre = (a * weightA + b * weightB + c * weightC) / sum;
  return {centre, 2 * MivraMath::GetTriangleArea(a, b, c) / sum};
}

}  // namespace

bool MivraMath::CheckHitPointCircle(PointF p, CircleF circle) {
  // Compares squares and so needs no root. The rim counts as a hit.
  const PointF way = circle.Position - p;
  return way.Dot(way) <= circle.Radius * circle.Radius;
}

bool MivraMath::CheckHitCircle(CircleF a, CircleF b) {
  // Two circles meet when one centre lies within both radii of the other: with 2 and 3, centres 5
  // apart just touch.
  return CheckHitPointCircle(a.Position, {b.Position, a.Radius + b.Radius});
}

bool MivraMath::CheckHitPointBox(PointF p, PointF min, PointF max) {
  return !(p.X < min.X || p.X > max.X || p.Y < min.Y || p.Y > max.Y || p.H < min.H || p.H > max.H);
}

bool MivraMath::CheckHitPointTriangle(PointF p, PointF v1, PointF v2, PointF v3) {
  const PointF a = v1 - p, b = v2 - p, c = v3 - p;
  // The signs agree when p is on the same side of all three edges. Both signs are accepted, so the
  // corners may run either way round.
  const float ab = a.Cross(b), bc = b.Cross(c), ca = c.Cross(a);
  return (ab >= 0 && bc >= 0 && ca >= 0) || (ab <= 0 && bc <= 0 && ca <= 0);
}

bool MivraMath::IsContainPoint(std::span<const PointF> convexPolygon, PointF p) {
  // The corners must be in order and the shape convex, since at an inward corner a point inside
  // can lie on the other side of an edge. The remainder below joins the last corner to the first.
  const size_t count = convexPolygon.size();
  float first = 0;
  for (size_t i = 0; i < count; ++i) {
    const PointF way = p - convexPolygon[i], next = p - convexPolygon[(i + 1) % count];
    const float side = way.Cross(next - way);
    if (i == 0) first = side;
    if ((first >= 0 && side < 0) || (first <= 0 && side > 0)) return false;
  }
  return true;
}

std::optional<Point> MivraMath::CheckHitLine(Point a, Point b, Point c, Point d) {
  return CrossSegments(a, b, c, d);
}

std::optional<PointF> MivraMath::CheckHitLine(PointF a, PointF b, PointF c, PointF d) {
  return CrossSegments(a, b, c, d);
}

bool MivraMath::CheckHitLinePlane(PointF a1, PointF a2, PointF b1, PointF b2) {
  // For segments on one line both Straddles tests see only 0 and pass, so the spans have to tell
  // (0,0)-(1,0) apart from (2,0)-(3,0).
  return SpansMeet(a1.X, a2.X, b1.X, b2.X) && SpansMeet(a1.Y, a2.Y, b1.Y, b2.Y) &&
         Straddles(a1, a2, b1, b2) && Straddles(b1, b2, a1, a2);
}

bool MivraMath::CheckHitLineRect(PointF p1, PointF p2, RectF rect) {
  const PointF corners[] = {{rect.Left(), rect.Top()},
                            {rect.Right(), rect.Top()},
                            {rect.Right(), rect.Bottom()},
                            {rect.Left(), rect.Bottom()}};
  // A segment wholly inside crosses no side, so its ends are tested first.
  if (CheckHitPointRect(p1, rect) || CheckHitPointRect(p2, rect)) return true;
  for (int i = 0; i < 4; ++i) {
    if (CheckHitLinePlane(p1, p2, corners[i], corners[(i + 1) % 4])) return true;
  }
  return false;
}

std::optional<MivraMath::Hit> MivraMath::CheckHitLineCircle(PointF p1, PointF p2, CircleF circle) {
  const PointF way = p2 - p1, fromCentre = p1 - circle.Position;
  // Without length a would be 0 and the division below would fail.
  if (way.X == 0 && way.Y == 0) return std::nullopt;
  const float a = way.Dot(way);
  const float b = 2 * fromCentre.Dot(way);
  const float c = fromCentre.Dot(fromCentre) - circle.Radius * circle.Radius;
  const float discriminant = b * b - 4 * a * c;
  if (discriminant < 0) return std::nullopt;
  // The smaller root is where the segment enters. From (-5,0) to (5,0) with radius 3 around the
  // origin it is (100 - 60) / 200 = 0.2, the point (-3,0). A segment that starts inside has a
  // negative one and counts as no hit.
  const float time = (-b - std::sqrt(discriminant)) / (2 * a);
  if (time < 0 || time > 1) return std::nullopt;
  return Hit{p1 + way * time, time};
}

std::optional<PointF> MivraMath::GetCrossPlane(PointF a1, PointF a2, PointF p) {
  const PointF way = a2 - a1;
  if (way.Dot(way) == 0) return std::nullopt;
  // The foot of the perpendicular from p on the line, which may lie beyond a1 or a2. For (0,0),
  // (4,0) and p (1,3) the share is 4 / 16, giving (1,0).
  return a1 + way * (way.Dot(p - a1) / way.Dot(way));
}

PointF MivraMath::GetCrossLine(PointF v1, PointF v2, PointF v3, PointF v4) {
  // Each line as ax + by + c = 0.
  const float a1 = v2.Y - v1.Y, b1 = v1.X - v2.X, c1 = -(a1 * v1.X) - b1 * v1.Y;
  const float a2 = v4.Y - v3.Y, b2 = v3.X - v4.X, c2 = -(a2 * v3.X) - b2 * v3.Y;
  // This is 0 for parallel lines, which the caller must rule out. The lines are endless, so the
  // crossing may lie outside the given points.
  const float across = b1 * a2 - a1 * b2;
  return {(c1 * b2 - b1 * c2) / across, (a1 * c2 - c1 * a2) / across};
}

int MivraMath::GetLineSide(PointF p, PointF from, PointF to) {
  // Twice the signed area of the triangle from, to, p. With Y upwards the answer is 1 to the left
  // of the way, -1 to the right and 0 on the line.
  const float side = (p.Y - from.Y) * to.X + (from.Y - to.Y) * p.X + (to.Y - p.Y) * from.X;
  return (side > 0) - (side < 0);
}

float MivraMath::VecToAngle(float x, float z) {
  if (x == 0) return z < 0 ? 180 : 0;
  const float angle = FastMath::Atan2(z, x);
  return x < 0 ? std::fmod(angle + 180, 360.0f) : angle;
}

float MivraMath::VecToAngle(PointF v1, PointF v2) {
  const auto normalize = [](PointF v) {
    const float square = v.Dot(v);
    return square > 0.9999f && square < 1.0001f ? v : v / std::sqrt(square);
  };
  // Neither vector may have length 0, as it would be divided by that length.
  v1 = normalize(v1);
  v2 = normalize(v2);
  // Rounding can push the product just past 1, where the arc cosine has no value.
  const float angle = FastMath::Acos(std::clamp(v1.Dot(v2), -1.0f, 1.0f));
  // The arc cosine stops at 180, so the side of v2 decides the rest. From (1,0), (0,1) is at 90
  // and (0,-1) at 270.
  return v1.Y * v2.X - v1.X * v2.Y > 0 ? 360 - angle : angle;
}

float MivraMath::GetDifferenceAngle(float angle1, float angle2) {
  const float difference = std::abs(angle2 - angle1);
  if (difference <= 180) return difference;
  // Takes the short way round for angles within one turn: 350 and 10 differ by 340, so 350 becomes
  // -10 and the answer is 20.
  return std::abs(angle2 - (angle2 >= angle1 ? angle1 + 360 : angle1 - 360));
}

Vector3D MivraMath::GetNormalVector(const Vector3D& p1, const Vector3D& p2, const Vector3D& p3) {
  // The order of the points decides which way the normal faces; swapping p2 and p3 turns it round.
  // Points on one line have none.
  Vector3D normal = (p2 - p1).Cross(p3 - p1);
  normal.Normalize();
  return normal;
}

PointF MivraMath::GetNormalVector2D(PointF v1, PointF v2) {
  const PointF way = v2 - v1;
  const float length = Distance(v1, v2);
  // The way turned clockwise by a quarter, with Y upwards: (3,4) gives (0.8,-0.6).
  return length == 0 ? PointF() : PointF{way.Y / length, -way.X / length};
}

Vector3D MivraMath::TransPoint(const Vector3D& point, const Transform& view, int viewAngle) {
  constexpr float kCentre = 120;
  // Whole degrees, so 45 is halved to 22. Below 2 the half is 0 and there is no scale.
  const int halfAngle = viewAngle / 2;
  const float scale = 1 / FastMath::Tan(static_cast<float>(halfAngle)) * kCentre;
  const Vector3D seen = view.TransVector(point);
  // With an angle of 90 the scale is 120, and a seen point (1,0,2) lands at X = 120 / 2 + 120 =
  // 180. Z must not be 0; it is passed on as the depth.
  return {scale * seen.X / seen.Z + kCentre, scale * seen.Y / seen.Z + kCentre, seen.Z};
}

float MivraMath::GetTriangleArea(PointF a, PointF b, PointF c) {
  return std::abs((b - a).Cross(c - a)) * 0.5f;
}

CircleF MivraMath::GetInscribedCircle(PointF a, PointF b, PointF c) {
  // For (0,0), (4,0), (0,3) the weights are 5, 3 and 4, which gives the centre (1,1) and the
  // radius 12 / 12 = 1.
  return WeightedCircle(a, b, c, Distance(b, c), Distance(c, a), Distance(a, b));
}

CircleF MivraMath::GetCircumscribedCircle(PointF a, PointF b, PointF c) {
  const float bc = Distance(b, c), ca = Distance(c, a), ab = Distance(a, b);
  const float bc2 = bc * bc, ca2 = ca * ca, ab2 = ab * ab;
  const float area = GetTriangleArea(a, b, c);
  // These weights add up to 16 times the squared area, hence the divisor below. For (0,0), (4,0),
  // (0,3) they are 0, 288 and 288, so the centre is (2,1.5) and the radius 60 / 24 = 2.5. Corners
  // on one line have area 0 and no such circle.
  const PointF sum =
      a * (bc2 * (ca2 + ab2 - bc2)) + b * (ca2 * (ab2 + bc2 - ca2)) + c * (ab2 * (bc2 + ca2 - ab2));
  return {sum / (area * (area * 16)), bc * ca * ab / (area * 4)};
}

CircleF MivraMath::GetEscribedCircle(PointF a, PointF b, PointF c, TriangleSide touched) {
  const auto weight = [&](TriangleSide side, float length) {
    // The negative weight moves the centre out past the touched side. For (0,0), (4,0), (0,3) and
    // BC the sum is -5 + 3 + 4 = 2, so the centre is (6,6) and the radius 6.
    return side == touched ? -length : length;
  };
  return WeightedCircle(a, b, c, weight(TriangleSide::BC, Distance(b, c)),
                        weight(TriangleSide::CA, Distance(c, a)),
                        weight(TriangleSide::AB, Distance(a, b)));
}

float MivraMath::GetArrivalAngle(float speed, float gravity, float distance) {
  const float sine = gravity * distance / (speed * speed);
  // The flatter of the two angles that reach the distance on level ground. Speed 20, gravity 10
  // and distance 20 give a sine of 0.5 and so 15 degrees. Above 1 the target is out of reach.
  return sine > 1 ? JFloat::NaN : FastMath::Asin(sine) * 0.5f;
}

float MivraMath::GetArrivalDistance(float speed, float gravity, float angle) {
  return (FastMath::Cos(angle) * speed) * (FastMath::Sin(angle) * speed) * 2 / gravity;
}

float MivraMath::GetArrivalSpeed(float gravity, float angle, float distance) {
  // Solves the same equation for the speed, so the angle must lie between 0 and 90 without either
  // end, where the sine is 0.
  return std::sqrt(distance / (FastMath::Sin(angle * 2) / gravity));
}

int32_t MivraMath::Pow(int32_t base, int32_t exponent) {
  // An exponent of 0 or less leaves 1. The power must fit into 32 bits.
  int32_t power = 1;
  for (; exponent > 0; --exponent) power *= base;
  return power;
}

int64_t MivraMath::Sqrt(int64_t square) {
  if (square <= 0) return 0;
  const auto exact = static_cast<uint64_t>(square);
  // A double cannot hold every 64-bit number, so this is only a guess, which the loops below put
  // right.
  auto root = static_cast<uint64_t>(std::sqrt(static_cast<double>(square)));
  while (root * root >= exact) --root;
  while (root * root < exact) ++root;  // now the smallest whose square is large enough
  // The number of rounds is part of the result. Usually this settles on the root rounded down, as
  // 10 gives 3. One below a square it swings between two values, and an even number of rounds ends
  // on the larger: 8 goes 3, 2, 3 and gives 3.
  for (int round = 0; round < 10; ++round) root = (exact / root + root) / 2;
  return static_cast<int64_t>(root);
}

float MivraMath::Cbrt(float cube) { return static_cast<float>(std::cbrt(double{cube})); }

void MivraMath::Sort(std::span<int32_t> numbers) { std::ranges::sort(numbers); }

MivraMath::Rows MivraMath::QSort(Rows& rows, int column, SortOrder order) {
  ArrayUtil::QuickSort(rows.Span(), [column](const auto& a, const auto& b) {
    return ArrayUtil::NaturalOrder()(a[column], b[column]);
  });
  Rows sorted = rows;
  // Descending is the ascending order reversed, so rows equal in that column also end up the other
  // way round.
  if (order == SortOrder::Descending) std::ranges::reverse(sorted.Span());
  return sorted;
}

}  // namespace brothwick
