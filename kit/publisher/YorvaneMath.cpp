/*
 * Turns screen positions into rays, tests rays against planes and convex bodies, and builds the
 * matrices of a camera. Matrices are filled row by row, element 4 * row + column, and act on
 * columns. The frustum planes come from the projection and view matrices multiplied, so a change
 * to either moves the planes too.
 */
#include "kit/publisher/YorvaneMath.h"

#include <cmath>
#include <limits>
#include <numbers>

namespace brothwick {
namespace {

// How much of the view's height lies above its middle, at a depth of 1.
float GetSlope(const Camera& camera) {
  // For 60 degrees this is tan 30°, about 0.577.
  return std::tan(camera.angle / 2 * std::numbers::pi_v<float> / 180);
}

}  // namespace

Vector3D Quaternion::Turn(const Vector3D& v) const {
  return YorvaneMath::ToRotationMatrix(*this).TransVector(v);
}

// Turns by b first and then by a. The order matters: the unit X times the unit Y gives Z = 1, the
// other way round Z = -1.
Quaternion operator*(const Quaternion& a, const Quaternion& b) {
  return {
      a.W * b.X + a.X * b.W + a.Y * b.Z - a.Z * b.Y, a.W * b.Y + a.Y * b.W + a.Z * b.X - a.X * b.Z,
      a.W * b.Z + a.Z * b.W + a.X * b.Y - a.Y * b.X, a.W * b.W - a.X * b.X - a.Y * b.Y - a.Z * b.Z};
}

Transform Camera::GetProjection() const {
  Transform projection;
  projection[0] = screen.Height / screen.Width / GetSlope(*this);
  projection[5] = 1 / GetSlope(*this);
  // Together with the next element this takes the nearest depth to -1 and the farthest to 1 after
  // the division by W, so the two must differ.
  projection[10] = (farthest + nearest) / (nearest - farthest);
  projection[11] = 2 * farthest * nearest / (nearest - farthest);
  // W becomes -Z, the depth in front of the eye, which needs element 15 to be 0.
  projection[14] = -1;
  projection[15] = 0;
  return projection;
}

Vector3D Camera::ScreenToWorldPoint(PointF screenPos, float depth) const {
  // The size of one pixel at that depth, the same across and up. With the default camera and a
  // depth of 10 it is about 0.018, so the top right corner lies 8.66 to the right and 5.77 up.
  // Depth is measured along the view, not along the ray.
  const float unit = 2 * GetSlope(*this) * depth / screen.Height;
  const Vector3D seen{(screenPos.X - screen.Width / 2) * unit,
                      (screenPos.Y - screen.Height / 2) * unit, -depth};
  return position + rotation.Turn(seen);
}

Ray Camera::ScreenPointToRay(PointF screenPos) const {
  // Any depth above 0 would do, since only the direction is left after normalizing.
  Vector3D direction = ScreenToWorldPoint(screenPos, 1) - position;
  direction.Normalize();
  return {position, direction};
}

namespace YorvaneMath {

PlaneSide GetSide(const Plane& plane, const Vector3D& point) {
  const float height = plane.normal.Dot(point) + plane.distance;
  // Only an exact 0 is on the plane; there is no tolerance.
  if (height == 0) return PlaneSide::NO_SIDE;
  return height > 0 ? PlaneSide::POSITIVE_SIDE : PlaneSide::NEGATIVE_SIDE;
}

std::optional<float> Intersects(const Ray& ray, const Plane& plane) {
  const float speed = plane.normal.Dot(ray.direction);
  // A parallel ray meets nothing, even one that lies in the plane.
  if (speed == 0) return {};
  const float distance = -(plane.normal.Dot(ray.origin) + plane.distance) / speed;
  if (distance < 0) return {};
  return distance;
}

std::optional<float> Intersects(const Ray& ray, std::span<const Plane> body, bool normalIsOutside) {
  const PlaneSide outside = normalIsOutside ? PlaneSide::POSITIVE_SIDE : PlaneSide::NEGATIVE_SIDE;
  // The ray is inside the body from the last plane it enters by to the first it leaves by. For a
  // body from X = 0 to X = 1 and a ray from X = -2 along +X, enter becomes 2 and leave 3, so the
  // answer is 2.
  float enter = 0, leave = std::numeric_limits<float>::infinity();
  for (const Plane& plane : body) {
    const bool isOutside = GetSide(plane, ray.origin) == outside;
    const float speed = plane.normal.Dot(ray.direction);
    const bool comesCloser = normalIsOutside ? speed < 0 : speed > 0;
    if (isOutside && !comesCloser) return {};
    const std::optional<float> distance = Intersects(ray, plane);
    // Outside and coming closer, the ray surely meets the plane ahead, so there is a value here.
    if (isOutside) enter = std::max(enter, *distance);
    // A ray parallel to this plane never leaves through it, and leave stays as it was.
    if (!isOutside && !comesCloser) leave = std::min(leave, distance.value_or(leave));
  }
  if (leave < enter) return {};
  return enter;
}

// Holds only for a quaternion of length 1; another length would also scale.
Transform ToRotationMatrix(const Quaternion& q) {
  Transform turn;
  turn[0] = 1 - 2 * (q.Y * q.Y + q.Z * q.Z);
  turn[1] = 2 * (q.X * q.Y - q.Z * q.W);
  turn[2] = 2 * (q.X * q.Z + q.Y * q.W);
  turn[4] = 2 * (q.X * q.Y + q.Z * q.W);
  turn[5] = 1 - 2 * (q.X * q.X + q.Z * q.Z);
  turn[6] = 2 * (q.Y * q.Z - q.X * q.W);
  turn[8] = 2 * (q.X * q.Z - q.Y * q.W);
  turn[9] = 2 * (q.Y * q.Z + q.X * q.W);
  turn[10] = 1 - 2 * (q.X * q.X + q.Y * q.Y);
  return turn;
}

Transform MakeViewMatrix(const Vector3D& position, const Quaternion& orientation) {
  Transform view = ToRotationMatrix(orientation);
  // The transpose of a pure rotation is its inverse. It has to be taken before the shift is added,
  // or the shift would be transposed as well.
  view.Transpose();
  view.Translate(position * -1);
  return view;
}

std::array<Plane, 6> CalcFrustumPlanes(const Camera& camera) {
  Transform seen = camera.GetProjection();
  seen.Multiply(MakeViewMatrix(camera.position, camera.rotation));
  // Each side of the picture is where a coordinate is as large as the last one, or its opposite.
  const auto getBorder = [&](int row, float sign) {
    const auto get = [&](int column) { return seen[12 + column] + sign * seen[4 * row + column]; };
    const Vector3D normal{get(0), get(1), get(2)};
    const float length = std::sqrt(normal.Dot(normal));
    // Dividing the distance along with the normal keeps the plane where it is and makes GetSide's
    // height a true length. For an unturned default camera at the origin the near plane becomes
    // normal (0, 0, -1) and distance -0.3.
    return Plane{normal / length, get(3) / length};
  };
  return {getBorder(2, 1),  getBorder(2, -1), getBorder(0, 1),
          getBorder(0, -1), getBorder(1, -1), getBorder(1, 1)};
}

}  // namespace YorvaneMath
}  // namespace brothwick
