#pragma once

#include "tools/draw/Line.h"
#include "tools/draw/Picture.h"

namespace brothwick::draw {

// How a step lays a drawing on its canvas: where, turned over, slanted, under what is there
// already.
class Placement {
 public:
  // Takes the next words if they speak of placing.
  bool Take(Line& step);

  void Lay(const Picture& drawing, Picture& canvas) const;

 private:
  enum class Mode { Over, Behind, Inside, Cut };

  Picture Turned(const Picture& drawing) const;
  void Mark(Point p, Colour colour, Picture& canvas) const;

  Point at_;
  bool mirrored_ = false, upsideDown_ = false, doubled_ = false;
  int sinking_ = 0;  // pixels down for every two to the right: a wall that faces lower left has 1
  Mode mode_ = Mode::Over;
  int times_ = 1;
  Point by_;
};

}  // namespace brothwick::draw
