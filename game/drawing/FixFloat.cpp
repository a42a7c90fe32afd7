/*
 * Calculates with decimals packed as a count and a scale. Each operation unpacks both values,
 * brings them to one scale in Align, works on the counts and packs the result, whose scale is not
 * reduced again.
 */
#include "game/drawing/FixFloat.h"

#include "runtime/math/Arithmetic.h"
#include "runtime/util/BitUtil.h"

namespace brothwick {
namespace {

struct Fraction {
  int32_t count;
  int64_t scale;
};

// A value without a scale is taken as whole, so 3 becomes 30 of 10.
Fraction Unpack(int64_t value) {
  const auto [count, scale] = BitUtil::Split(value);
  return scale < 1 ? Fraction{count * 10, 10} : Fraction{count, scale};  // none: a whole number
}

int64_t Pack(int32_t count, int64_t scale) {
  return BitUtil::Join(count, static_cast<int32_t>(scale));
}

void Raise(Fraction& fraction, int64_t scale) {
  for (; fraction.scale < scale; fraction.scale *= 10) fraction.count *= 10;
}

struct Pair {
  Fraction a, b;  // counted in the same power of ten
};

// Only the coarser value changes: for 1.5 and 0.25, 15 of 10 becomes 150 of 100, and Add then gets
// 175 of 100.
Pair Align(int64_t a, int64_t b) {
  Pair pair{Unpack(a), Unpack(b)};
  Raise(pair.a, pair.b.scale);
  Raise(pair.b, pair.a.scale);
  return pair;
}

}  // namespace

float FixFloat::ToFloat(int64_t value) {
  const auto [count, scale] = BitUtil::Split(value);
  return scale == 0 ? 0 : static_cast<float>(count) / static_cast<float>(scale);
}

FixFloat::Parts FixFloat::SplitValue(int64_t value) {
  const auto [count, scale] = BitUtil::Split(value);
  return {Divide(count, scale), Remainder(count, scale)};
}

int64_t FixFloat::Add(int64_t a, int64_t b) {
  const auto [x, y] = Align(a, b);
  return Pack(x.count + y.count, x.scale);
}

int64_t FixFloat::Sub(int64_t a, int64_t b) {
  const auto [x, y] = Align(a, b);
  return Pack(x.count - y.count, x.scale);
}

int64_t FixFloat::Mul(int64_t a, int64_t b) {
  const auto [x, y] = Align(a, b);
  // The scales multiply too: 15 of 10 times 5 of 10 is 75 of 100.
  return Pack(x.count * y.count, x.scale * x.scale);
}

int64_t FixFloat::Div(int64_t a, int64_t b) {
  const auto [x, y] = Align(a, b);
  // The common scale cancels out, so the counts alone give the quotient.
  return Pack(Divide(x.count, y.count), 1);
}

}  // namespace brothwick
