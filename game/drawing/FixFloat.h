#pragma once

#include <cstdint>

// Decimal fractions in one 64-bit number, as tables and saves hold them: the upper half counts, the
// lower half is the power of ten that it counts in, so 1.5 is 15 of 10. They add up without the
// rounding of floats.
namespace brothwick::FixFloat {

float ToFloat(int64_t value);

int64_t Add(int64_t a, int64_t b);

// For other editions: nothing in the program calls these.
int64_t Sub(int64_t a, int64_t b);
int64_t Mul(int64_t a, int64_t b);
int64_t Div(int64_t a, int64_t b);  // a whole number, cut toward zero
struct Parts {
  int32_t whole, rest;
};
Parts SplitValue(int64_t value);  // 1.75 is 1 and 75

}  // namespace brothwick::FixFloat
