#include "tools/draw/Shapes.h"

#include <map>

namespace brothwick::draw {
namespace {

constexpr Point kNeighbours[] = {{0, -1}, {-1, 0}, {1, 0}, {0, 1}};

// outline [COLOUR]: one pixel round everything drawn so far.
void Outline(Line& step, const Scope& scope, Picture& canvas) {
  const Colour colour = scope.ColourOf(step.AtEnd() ? "ink" : step.Take("the colour"), step);
  const Picture inner = canvas;
  inner.ForEach([&](Point p, Colour) {
    for (const Point side : kNeighbours) {
      if (inner.At(p + side) == kClear) canvas.Set(p + side, colour);
    }
  });
}

// fill COLOUR X,Y WxH
void Fill(Line& step, const Scope& scope, Picture& canvas) {
  const Colour colour = scope.ColourOf(step.Take("the colour"), step);
  const Point corner = step.TakePoint("the corner");
  const Size size = step.TakeSize("the size");
  canvas.KeepFree({corner.X, corner.Y, size.Width, size.Height});
  for (int y = 0; y < size.Height; y++) {
    for (int x = 0; x < size.Width; x++) canvas.Mix(corner + Point{x, y}, colour);
  }
}

// room X,Y WxH: the picture is at least as large as this.
void Room(Line& step, const Scope&, Picture& canvas) {
  const Point corner = step.TakePoint("the corner");
  const Size size = step.TakeSize("the size");
  canvas.KeepFree({corner.X, corner.Y, size.Width, size.Height});
}

}  // namespace

Shape FindShape(const std::string& name) {
  static const std::map<std::string, Shape> kShapes{
      {"outline", Outline},
      {"fill", Fill},
      {"room", Room},
  };
  const auto found = kShapes.find(name);
  return found == kShapes.end() ? nullptr : found->second;
}

}  // namespace brothwick::draw
