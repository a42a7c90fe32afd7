#pragma once

#include "runtime/math/Rect.h"

namespace brothwick {

// A place or a direction in space. Y points up; X and Z span the ground, which a PointF calls X and
// Y.
struct Vector3D {
  float X = 0, Y = 0, Z = 0;

  float Dot(const Vector3D& v) const { return X * v.X + Y * v.Y + Z * v.Z; }
  Vector3D Cross(const Vector3D& v) const {
    return {Y * v.Z - Z * v.Y, Z * v.X - X * v.Z, X * v.Y - Y * v.X};
  }
  // Scales to length 1. The zero vector has no direction and throws.
  void Normalize();

  operator PointF() const { return {X, Z, Y}; }

  Vector3D& operator+=(const Vector3D& v) { return *this = {X + v.X, Y + v.Y, Z + v.Z}; }
  Vector3D& operator-=(const Vector3D& v) { return *this = {X - v.X, Y - v.Y, Z - v.Z}; }
  friend Vector3D operator+(Vector3D a, const Vector3D& b) { return a += b; }
  friend Vector3D operator-(Vector3D a, const Vector3D& b) { return a -= b; }
  friend Vector3D operator*(const Vector3D& v, float f) { return {v.X * f, v.Y * f, v.Z * f}; }
  friend Vector3D operator/(const Vector3D& v, float f) { return {v.X / f, v.Y / f, v.Z / f}; }
  friend bool operator==(const Vector3D&, const Vector3D&) = default;
};

}  // namespace brothwick
