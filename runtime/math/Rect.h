#pragma once

#include <cstdint>

#include "runtime/math/Arithmetic.h"

namespace brothwick {

// The small shapes of the game, each with whole numbers (Point) and with floats (PointF). The first
// turns into the second by itself, the second into the first only when asked, toward zero.

template <class To, class From>
constexpr To ConvertCoordinate(From value) {
  if constexpr (std::is_same_v<To, int32_t>) {
    return Truncate(value);
  } else {
    return static_cast<To>(value);
  }
}

// A place on the ground, X and Y, at the height H above it.
template <class T>
struct BasicPoint {
  T X = 0, Y = 0, H = 0;

  // In the ground plane: the height takes no part.
  constexpr T Dot(BasicPoint other) const { return X * other.X + Y * other.Y; }

  template <class U>
  constexpr explicit(std::is_same_v<U, int32_t>) operator BasicPoint<U>() const {
    return {ConvertCoordinate<U>(X), ConvertCoordinate<U>(Y), ConvertCoordinate<U>(H)};
  }

  template <class Archive>
  void Fields(Archive& ar) {
    ar(X, Y, H);
  }

  friend constexpr BasicPoint operator-(BasicPoint p) { return {-p.X, -p.Y, -p.H}; }
  friend constexpr BasicPoint operator+(BasicPoint a, BasicPoint b) {
    return {a.X + b.X, a.Y + b.Y, a.H + b.H};
  }
  friend constexpr BasicPoint operator-(BasicPoint a, BasicPoint b) {
    return {a.X - b.X, a.Y - b.Y, a.H - b.H};
  }
  friend constexpr BasicPoint operator*(BasicPoint a, BasicPoint b) {
    return {a.X * b.X, a.Y * b.Y, a.H * b.H};
  }
  friend constexpr BasicPoint operator/(BasicPoint a, BasicPoint b) {
    return {Quotient(a.X, b.X), Quotient(a.Y, b.Y), Quotient(a.H, b.H)};
  }
  friend constexpr BasicPoint operator+(BasicPoint p, T n) { return p + BasicPoint{n, n, n}; }
  friend constexpr BasicPoint operator-(BasicPoint p, T n) { return p - BasicPoint{n, n, n}; }
  friend constexpr BasicPoint operator*(BasicPoint p, T n) { return p * BasicPoint{n, n, n}; }
  friend constexpr BasicPoint operator/(BasicPoint p, T n) { return p / BasicPoint{n, n, n}; }
  friend constexpr bool operator==(const BasicPoint&, const BasicPoint&) = default;

  // For other editions: nothing in the program calls these.
  constexpr T Cross(BasicPoint other) const { return X * other.Y - Y * other.X; }

 private:
  static constexpr T Quotient(T a, T b) {
    if constexpr (std::is_integral_v<T>) {
      return Divide(a, b);
    } else {
      return a / b;
    }
  }
};
using Point = BasicPoint<int32_t>;
using PointF = BasicPoint<float>;

template <class T>
struct BasicSize {
  T Width = 0, Height = 0;

  friend constexpr bool operator==(const BasicSize&, const BasicSize&) = default;
};
using Size = BasicSize<int32_t>;
using SizeF = BasicSize<float>;

// A corner and a size. Right and bottom lie just past the rectangle. Nothing corrects a negative
// size.
template <class T>
struct BasicRect {
  T X = 0, Y = 0, Width = 0, Height = 0;

  constexpr T Left() const { return X; }
  constexpr T Top() const { return Y; }
  constexpr T Right() const { return X + Width; }
  constexpr T Bottom() const { return Y + Height; }

  // Whether the point is one of those that filling the rectangle would paint.
  constexpr bool Contains(BasicPoint<T> p) const {
    return p.X >= X && p.X < Right() && p.Y >= Y && p.Y < Bottom();
  }

  template <class U>
  constexpr explicit(std::is_same_v<U, int32_t>) operator BasicRect<U>() const {
    return {ConvertCoordinate<U>(X), ConvertCoordinate<U>(Y), ConvertCoordinate<U>(Width),
            ConvertCoordinate<U>(Height)};
  }
  friend constexpr bool operator==(const BasicRect&, const BasicRect&) = default;

  // For other editions: nothing in the program calls these.
  constexpr void SetLeft(T left) { X = left; }  // moves the rectangle
  constexpr void SetTop(T top) { Y = top; }
  constexpr void SetRight(T right) { Width = right - X; }  // changes its size
  constexpr void SetBottom(T bottom) { Height = bottom - Y; }
};
using Rect = BasicRect<int32_t>;
using RectF = BasicRect<float>;

}  // namespace brothwick
