#pragma once

#include <array>
#include <optional>

#include "runtime/math/Rect.h"

namespace brothwick {

// The map is seen aslant. Walkers keep to its two slanting axes, queues stand along one of them,
// and both reckon here. Directions are 0 up, 1 right, 2 down and 3 left on the grid.
class MapGeometry {
 public:
  static constexpr std::array<Point, 4> DIRECT1 = {{{0, -1}, {1, 0}, {0, 1}, {-1, 0}}};
  static constexpr int GetOpposite(int dir) { return (dir + 2) % 4; }

  // Between the slanting view and the ground seen from above. Halves are lost on the way back.
  static Point TransormTopView(Point iso);
  static Point TransormIsometricView(Point top);

  // Where somebody turns who walks along the axes: there are two ways round.
  enum class Side { First, Second };
  static Point GetCrossPoint(Point from, Point to, Side side);

  // Quarter turns about the origin.
  template <class T>
  static BasicPoint<T> RotatePoint(BasicPoint<T> p, int dir) {
    switch (dir) {
      case 1: return {-p.Y, p.X};
      case 2: return {-p.X, -p.Y};
      case 3: return {p.Y, -p.X};
      default: return p;
    }
  }

  // Where the n-th guest stands who waits in front of a cell. All from the fifth on share a place.
  static Point GetVisitOrderPosition(Point cellCenter, int index, int dir);

  // How a route comes to a cell that it could not enter: the direction of the neighbour that is
  // reached most cheaply, or none. Costs are absent where the way is closed or no route leads.
  struct Neighbor {
    std::optional<int> step, route;
  };
  static std::optional<int> GetNearNeighborNode(const std::array<Neighbor, 4>& neighbors);
};

}  // namespace brothwick
