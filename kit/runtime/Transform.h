#pragma once

#include <array>

#include "kit/runtime/Vector3D.h"

namespace brothwick {

// Moves, scales and turns points in space. What is added last acts on a point first. An infinite
// argument throws.
class Transform {
 public:
  Transform() { SetIdentity(); }

  void SetIdentity();
  void Multiply(const Transform& other);
  void Translate(const Vector3D& way);
  void Scale(const Vector3D& factors);
  void Rotate(const Vector3D& axis, float degrees);  // right-handed
  void Transpose();

  // The view from a place toward another: depth grows ahead, the second coordinate downwards.
  void LookAt(const Vector3D& position, const Vector3D& look, Vector3D up);

  Vector3D TransVector(const Vector3D& point) const;

  // The numbers of the matrix, row by row.
  float& operator[](int index) { return mtx_.at(index); }
  float operator[](int index) const { return mtx_.at(index); }

 private:
  std::array<float, 16> mtx_;
};

}  // namespace brothwick
