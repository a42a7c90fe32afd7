/*
 * Keeps a 4 by 4 matrix and builds each move, scaling or turn as a matrix of its own, which
 * Multiply puts to the right of the present one. TransVector sets the point to the right of them
 * all, so the step added last reaches it first: after Translate by 10 and Scale by 2 along x, 1
 * becomes 2 and then 12. LookAt discards what was there and starts anew.
 */
#include "kit/runtime/Transform.h"

#include <cmath>
#include <utility>

#include "runtime/math/FastMath.h"

namespace brothwick {
namespace {

void CheckFinite(const Vector3D& v, float angle = 0) {
  if (std::isinf(v.X) || std::isinf(v.Y) || std::isinf(v.Z) || std::isinf(angle)) {
    throw ArgumentException(u"A transform with an infinite number");
  }
}

}  // namespace

void Transform::SetIdentity() { mtx_ = {1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1}; }

void Transform::Multiply(const Transform& other) {
  // Gathered apart, since the sums still read the old numbers, and `other` may be this very
  // transform.
  std::array<float, 16> product{};
  for (int row = 0; row < 4; ++row) {
    for (int column = 0; column < 4; ++column) {
      for (int k = 0; k < 4; ++k) {
        product[4 * row + column] += mtx_[4 * row + k] * other.mtx_[4 * k + column];
      }
    }
  }
  mtx_ = product;
}

void Transform::Translate(const Vector3D& way) {
  CheckFinite(way);
  Transform move;
  move.mtx_ = {1, 0, 0, way.X, 0, 1, 0, way.Y, 0, 0, 1, way.Z, 0, 0, 0, 1};
  Multiply(move);
}

void Transform::Scale(const Vector3D& factors) {
  CheckFinite(factors);
  Transform scale;
  scale.mtx_ = {factors.X, 0, 0, 0, 0, factors.Y, 0, 0, 0, 0, factors.Z, 0, 0, 0, 0, 1};
  Multiply(scale);
}

void Transform::Rotate(const Vector3D& axis, float degrees) {
  CheckFinite(axis, degrees);
  if (axis == Vector3D() && degrees != 0) throw ArgumentException(u"A turn without an axis");
  // The matrix below is a pure turn only for an axis of length 1. A quarter turn about z has c =
  // 0, s = 1, t = 1 and takes (1, 0, 0) to (0, 1, 0).
  Vector3D a = axis;
  a.Normalize();
  const float s = FastMath::Sin(degrees), c = FastMath::Cos(degrees), t = 1 - c;
  Transform turn;
  turn.mtx_ = {c + a.X * a.X * t,
               a.X * a.Y * t - a.Z * s,
               a.X * a.Z * t + a.Y * s,
               0,
               a.X * a.Y * t + a.Z * s,
               c + a.Y * a.Y * t,
               a.Y * a.Z * t - a.X * s,
               0,
               a.X * a.Z * t - a.Y * s,
               a.Y * a.Z * t + a.X * s,
               c + a.Z * a.Z * t,
               0,
               0,
               0,
               0,
               1};
  Multiply(turn);
}

void Transform::Transpose() {
  for (int row = 0; row < 4; ++row) {
    // Stops short of the diagonal; a full pass would swap each pair twice and change nothing.
    for (int column = 0; column < row; ++column) {
      std::swap(mtx_[4 * row + column], mtx_[4 * column + row]);
    }
  }
}

void Transform::LookAt(const Vector3D& position, const Vector3D& look, Vector3D up) {
  // Two equal places leave no direction, and Normalize throws.
  Vector3D ahead = look - position;
  ahead.Normalize();
  up.Normalize();
  const Vector3D side = ahead.Cross(up);
  const Vector3D above = side.Cross(ahead);
  mtx_ = {side.X,  side.Y,  side.Z,  0, -above.X, -above.Y, -above.Z, 0,
          ahead.X, ahead.Y, ahead.Z, 0, 0,        0,        0,        1};
  // Added last, so it acts first: the eye goes to the origin before the rows above measure along
  // side, down and ahead.
  Translate(position * -1);
}

Vector3D Transform::TransVector(const Vector3D& p) const {
  const auto& m = mtx_;
  // The point counts as having a fourth coordinate of 1, which brings in the move from the last
  // column. The fourth row is not read.
  return {m[0] * p.X + m[1] * p.Y + m[2] * p.Z + m[3], m[4] * p.X + m[5] * p.Y + m[6] * p.Z + m[7],
          m[8] * p.X + m[9] * p.Y + m[10] * p.Z + m[11]};
}

}  // namespace brothwick
