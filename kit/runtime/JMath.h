#pragma once

#include <cmath>

namespace brothwick::JMath {

constexpr double E = 2.718281828459045;
constexpr double PI = 3.141592653589793;

// The most negative whole number has no positive twin and stays as it is.
template <class T>
constexpr T Abs(T a) {
  return a < 0 ? -a : a;
}

// Of equal values the first; beside a NaN the second argument, whichever of them that is.
template <class T>
constexpr T Max(T a, T b) {
  return a >= b ? a : b;
}
template <class T>
constexpr T Min(T a, T b) {
  return a <= b ? a : b;
}

inline double Ceil(double a) { return std::ceil(a); }
inline double Floor(double a) { return std::floor(a); }
inline double Sqrt(double a) { return std::sqrt(a); }
inline double Sin(double radians) { return std::sin(radians); }
inline double Cos(double radians) { return std::cos(radians); }
inline double Tan(double radians) { return std::tan(radians); }

constexpr double ToDegrees(double radians) { return radians * 180 / PI; }
constexpr double ToRadians(double degrees) { return degrees * PI / 180; }

}  // namespace brothwick::JMath
