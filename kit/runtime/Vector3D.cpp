/*
 * Brings a vector to length 1 by dividing it by its own length.
 */
#include "kit/runtime/Vector3D.h"

#include <cmath>

namespace brothwick {

void Vector3D::Normalize() {
  if (*this == Vector3D()) throw ArithmeticException(u"The zero vector has no direction");
  const float length = std::sqrt(Dot(*this));
  // Squares of tiny parts such as 1e-30 underflow to 0; such a vector stays as it is.
  if (length != 0) *this = *this / length;
}

}  // namespace brothwick
