#pragma once

#include <array>
#include <optional>
#include <span>

#include "kit/runtime/Transform.h"

// What can be seen and hit in a scene with depth.
namespace brothwick {

// A turn in space. Its length is 1.
struct Quaternion {
  float X = 0, Y = 0, Z = 0, W = 1;

  Quaternion Inverse() const { return {-X, -Y, -Z, W}; }
  Vector3D Turn(const Vector3D& v) const;

  friend Quaternion operator*(const Quaternion& second, const Quaternion& first);
  friend bool operator==(const Quaternion&, const Quaternion&) = default;
};

struct Ray {
  Vector3D origin, direction;
};

// All points whose product with the normal is minus the distance.
struct Plane {
  Vector3D normal;
  float distance = 0;
};

// An eye that looks along its own -Z, and the screen that shows what it sees.
struct Camera {
  Vector3D position;
  Quaternion rotation;
  SizeF screen{960, 640};  // its origin is at the bottom left
  float angle = 60;        // from bottom to top, in degrees
  float nearest = 0.3f, farthest = 1000;

  Transform GetProjection() const;
  Vector3D ScreenToWorldPoint(PointF screenPos, float depth) const;
  Ray ScreenPointToRay(PointF screenPos) const;
};

namespace YorvaneMath {

enum class PlaneSide { NO_SIDE, POSITIVE_SIDE, NEGATIVE_SIDE };
PlaneSide GetSide(const Plane& plane, const Vector3D& point);

// How far ahead a ray meets a plane, or a body between planes whose normals all point out of it, or
// all into it. From inside that is 0.
std::optional<float> Intersects(const Ray& ray, const Plane& plane);
std::optional<float> Intersects(const Ray& ray, std::span<const Plane> body,
                                bool normalIsOutside = true);

Transform ToRotationMatrix(const Quaternion& quat);
Transform MakeViewMatrix(const Vector3D& position, const Quaternion& orientation);

// The borders of what a camera sees: near, far, left, right, top and bottom. Their normals point
// into it.
std::array<Plane, 6> CalcFrustumPlanes(const Camera& camera);

}  // namespace YorvaneMath
}  // namespace brothwick
