/*
 * Converts between the slanting view and the ground, and finds turning points, queue places and
 * the cheapest neighbour.
 */
#include "game/map/MapGeometry.h"

#include <algorithm>
#include <cstdint>
#include <limits>

namespace brothwick {

Point MapGeometry::TransormTopView(Point iso) { return {iso.X + 2 * iso.Y, iso.Y - iso.X / 2}; }

Point MapGeometry::TransormIsometricView(Point top) {
  return {top.X / 2 - top.Y, (top.Y + top.X / 2) / 2};
}

// Each leg changes one ground coordinate, which keeps it on an axis.
Point MapGeometry::GetCrossPoint(Point from, Point to, Side side) {
  const Point start = TransormTopView(from), end = TransormTopView(to);
  return TransormIsometricView(side == Side::First ? Point{end.X, start.Y} : Point{start.X, end.Y});
}

Point MapGeometry::GetVisitOrderPosition(Point cellCenter, int index, int dir) {
  constexpr int kPlaces = 5;
  const Point step = RotatePoint(Point{0, -std::min(index, kPlaces - 1)}, dir);
  // Index 2 in direction 0 gives the step (0, -2), so the guest stands at (+16, +2) from the
  // centre.
  return cellCenter + Point{8 * (step.X - step.Y), 4 * (step.X + step.Y) + 10};
}

std::optional<int> MapGeometry::GetNearNeighborNode(const std::array<Neighbor, 4>& neighbors) {
  std::optional<int> nearest;
  int64_t lowest = std::numeric_limits<int>::max();
  for (int dir = 0; dir < 4; dir++) {
    const Neighbor& neighbor = neighbors[dir];
    if (!neighbor.step || !neighbor.route) continue;
    const int64_t cost = int64_t{*neighbor.step} + *neighbor.route;
    // On equal costs the lower direction stays.
    if (cost >= lowest) continue;
    lowest = cost;
    nearest = dir;
  }
  return nearest;
}

}  // namespace brothwick
