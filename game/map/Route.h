#pragma once

#include <optional>

#include "runtime/compat/Vector.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class ShopMap;

// Finds ways across a map, from cell to cell. It heads for the goal rather than look at every way,
// prefers to go straight on, and is the same every time. A map packs its cells for it whenever they
// change.
class Route {
 public:
  enum Type : int {
    C3TYPE_DEFAULT = 1,
    C3TYPE_WAIT_FLOOR = 4  // along the floor on which guests queue
  };

  void Pack(const ShopMap& map);

  // The cells from the start on. A goal that cannot be entered counts as reached from beside it, if
  // one can step there: the way ends at that neighbour. None where no way leads. `dir` is the
  // direction in which the first step is preferred, or -1.
  const Vector<Point>* Find(Type type, Point start, Point goal, int dir);

  // How many steps it is to each cell that can be reached, row by row; -1 for the others.
  Vector<int> Flood(Point start, int most) const;
};

}  // namespace brothwick
