/*
 * Combines affine transforms for points taken as row vectors, so Then multiplies in the order of
 * application. Pre operations with a pivot build a matrix of their own and concatenate it in
 * front; Post operations move the pivot to the origin, act there and move it back.
 */
#include "framework/render/Matrix.h"

#include <cmath>

#include "runtime/math/FastMath.h"
#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

void Check(float a, float b = 0) {
  if (std::isnan(a) || std::isnan(b)) throw ArgumentException(u"A matrix was given no number");
}

}  // namespace

Matrix Matrix::Then(const Matrix& next) const {
  Matrix both;
  both.xx_ = xx_ * next.xx_ + xy_ * next.yx_;
  both.xy_ = xx_ * next.xy_ + xy_ * next.yy_;
  both.yx_ = yx_ * next.xx_ + yy_ * next.yx_;
  both.yy_ = yx_ * next.xy_ + yy_ * next.yy_;
  both.x_ = x_ * next.xx_ + y_ * next.yx_ + next.x_;
  both.y_ = x_ * next.xy_ + y_ * next.yy_ + next.y_;
  return both;
}

Matrix& Matrix::PreTranslate(float x, float y) {
  Check(x, y);
  // The new translation is where the moved origin lands: at scale 2 and x_ 10, 3 gives 16, whereas
  // PostTranslate gives 13.
  const Position moved = Map(x, y);
  x_ = moved.x;
  y_ = moved.y;
  return *this;
}

Matrix& Matrix::PostTranslate(float x, float y) {
  Check(x, y);
  x_ += x;
  y_ += y;
  return *this;
}

Matrix& Matrix::PreScale(float sx, float sy, float px, float py) {
  return PreConcat(Scale(sx, sy, px, py));
}

Matrix& Matrix::PostScale(float sx, float sy, float px, float py) {
  Check(sx, sy);
  // Scaling by 2 about 10 takes 15 to 5, then 10, then 20.
  PostTranslate(-px, -py);
  xx_ *= sx, yx_ *= sx, x_ *= sx;
  xy_ *= sy, yy_ *= sy, y_ *= sy;
  return PostTranslate(px, py);
}

Matrix& Matrix::PreRotate(float angle, float px, float py) {
  return PreConcat(Rotate(angle, px, py));
}

Matrix& Matrix::PostRotate(float angle, float px, float py) {
  Check(angle);
  Matrix turn;
  turn.xx_ = turn.yy_ = FastMath::Cos(angle);
  turn.xy_ = FastMath::Sin(angle);
  turn.yx_ = -turn.xy_;
  PostTranslate(-px, -py);
  PostConcat(turn);
  return PostTranslate(px, py);
}

}  // namespace brothwick
