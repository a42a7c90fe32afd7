#pragma once

#include <cmath>

// Mathematics in floats, with angles in degrees.
namespace brothwick::FastMath {

float Sin(float degrees);
float Cos(float degrees);

// The slant of the line through the origin and (x, y), from 0 to 180.
float Atan2(float x, float y);

inline float Sqrt(float a) { return std::sqrt(a); }

}  // namespace brothwick::FastMath
