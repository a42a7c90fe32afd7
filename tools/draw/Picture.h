#pragma once

#include <cstdint>
#include <vector>

#include "runtime/math/Rect.h"

namespace brothwick::draw {

using Colour = uint32_t;  // AARRGGBB; 0 is clear
constexpr Colour kClear = 0;

// Pixels around an origin that means something, such as the feet of a person. A picture grows to
// hold whatever is drawn into it, to all sides.
class Picture {
 public:
  Colour At(Point p) const { return bounds_.Contains(p) ? pixels_[Index(p)] : kClear; }
  void Set(Point p, Colour colour);
  void Mix(Point p, Colour colour);  // a half clear colour lets what is there shine through

  const Rect& Bounds() const { return bounds_; }
  void KeepFree(const Rect& room);  // makes the bounds cover it
  Picture Cut(const Rect& part) const;
  Picture Trimmed() const;  // without clear edges
  Picture Enlarged(int times) const;

  // Every pixel that isn't clear, from the top left, as visit(point, colour).
  template <class Visit>
  void ForEach(Visit visit) const {
    for (Point p{0, bounds_.Top()}; p.Y < bounds_.Bottom(); p.Y++) {
      for (p.X = bounds_.Left(); p.X < bounds_.Right(); p.X++) {
        if (const Colour colour = At(p); colour != kClear) visit(p, colour);
      }
    }
  }

  friend bool operator==(const Picture&, const Picture&) = default;

 private:
  size_t Index(Point p) const {
    return static_cast<size_t>(p.Y - bounds_.Y) * bounds_.Width + (p.X - bounds_.X);
  }

  Rect bounds_;
  std::vector<Colour> pixels_;
};

// The smallest rectangle around both; an empty one counts for nothing.
Rect Union(const Rect& a, const Rect& b);

}  // namespace brothwick::draw
