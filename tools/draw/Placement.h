#pragma once

#include "tools/draw/Ground.h"
#include "tools/draw/Line.h"
#include "tools/draw/Picture.h"

namespace brothwick::draw {

// How a step lays a drawing on its canvas: where, turned over, on a wall, under what is there
// already.
class Placement {
 public:
  // Takes the next words if they speak of placing.
  bool Take(Line& step);

  void Lay(const Picture& drawing, Picture& canvas) const;

  // Whether it lies turned away from the light, and so is a step darker.
  bool IsShaded() const { return shaded_; }

 private:
  enum class Plane { Screen, Ground, LeftWall, RightWall };
  enum class Mode { Over, Behind, Inside, Cut, Compared };

  void Stand(Plane plane, Line& step);
  Picture Turned(const Picture& drawing) const;
  Picture OnPlane(const Picture& drawing) const;
  void Mark(Point p, Colour colour, Picture& canvas) const;

  Point at_;
  Plane plane_ = Plane::Screen;
  Point ground_;
  Slope slope_ = Slope::Upright;
  bool mirrored_ = false, upsideDown_ = false, doubled_ = false, shaded_ = false, centred_ = false;
  Mode mode_ = Mode::Over;
  int times_ = 1;
  Point by_;
};

}  // namespace brothwick::draw
