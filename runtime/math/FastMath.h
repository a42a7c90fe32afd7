#pragma once

#include <cmath>

// Mathematics in floats, with angles in degrees.
namespace brothwick::FastMath {

float Sin(float degrees);
float Cos(float degrees);

inline float Sqrt(float a) { return std::sqrt(a); }

}  // namespace brothwick::FastMath
