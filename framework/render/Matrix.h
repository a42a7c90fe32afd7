#pragma once

#include <array>

namespace brothwick {

struct Position {
  float x = 0, y = 0;
};

// Moves, scales and turns points. With y growing downwards, a positive angle, in degrees, turns
// clockwise. A Pre operation acts on points before the rest of the matrix, a Post operation after.
// Scaling and turning leave the pivot (px, py) where it is. NaN throws.
class Matrix {
 public:
  static Matrix Translate(float x, float y) { return Matrix().PostTranslate(x, y); }
  static Matrix Scale(float sx, float sy, float px = 0, float py = 0) {
    return Matrix().PostScale(sx, sy, px, py);
  }
  static Matrix Rotate(float angle, float px = 0, float py = 0) {
    return Matrix().PostRotate(angle, px, py);
  }

  Matrix& PreTranslate(float x, float y);
  Matrix& PostTranslate(float x, float y);
  Matrix& PreScale(float sx, float sy, float px = 0, float py = 0);
  Matrix& PostScale(float sx, float sy, float px = 0, float py = 0);
  Matrix& PostRotate(float angle, float px = 0, float py = 0);
  Matrix& PreConcat(const Matrix& first) { return *this = first.Then(*this); }
  Matrix& PostConcat(const Matrix& next) { return *this = Then(next); }

  // This matrix first, then the other.
  Matrix Then(const Matrix& next) const;

  Position Map(float x, float y) const { return {x * xx_ + y * yx_ + x_, x * xy_ + y * yy_ + y_}; }

  friend bool operator==(const Matrix&, const Matrix&) = default;

  // For other editions: nothing in the program calls these.
  Matrix& PreRotate(float angle, float px = 0, float py = 0);
  bool IsIdentity() const { return *this == Matrix(); }

 private:
  // What x and y contribute to the mapped x and y, and the translation.
  float xx_ = 1, xy_ = 0;
  float yx_ = 0, yy_ = 1;
  float x_ = 0, y_ = 0;
};

}  // namespace brothwick
