#pragma once

#include <cstdint>

#include "runtime/math/FastMath.h"

// What the program's own FastMath lacks.
namespace brothwick::FastMath {

float Tan(float degrees);  // 0 of what is no finite angle
float Asin(float a);       // throws outside -1 to 1
float Acos(float a);       // NaN outside -1 to 1
float Atan(float a);
// The slant of the line through the origin and (x, y), from 0 to 180.
float Atan2(float x, float y);

inline float Abs(float a) { return a < 0 ? -a : a; }

// Numbers with 12 binary places in an int. One that doesn't fit throws.
int32_t FloatToInnerInt(float value);
inline float InnerIntToFloat(int32_t value) { return static_cast<float>(value) * (1.0f / 4096); }

}  // namespace brothwick::FastMath
