#include "game/map/MapGeometry.h"

#include <algorithm>
#include <cstdint>
#include <limits>

namespace brothwick {

Point MapGeometry::TransormTopView(Point iso) { return {iso.X + 2 * iso.Y, iso.Y - iso.X / 2}; }

Point MapGeometry::TransormIsometricView(Point top) {
  return {top.X / 2 - top.Y, (top.Y + top.X / 2) / 2};
}

Point MapGeometry::GetCrossPoint(Point from, Point to, Side side) {
  const Point start = TransormTopView(from), end = TransormTopView(to);
  return TransormIsometricView(side == Side::First ? Point{end.X, start.Y} : Point{start.X, end.Y});
}

Point MapGeometry::RotateCellPoint(Point p, int dir) {
  constexpr float kWidth = 59, kDepth = 58.996f;  // of a cell, before it is seen aslant
  PointF turned = RotatePoint(PointF{static_cast<float>(p.X), p.Y * 2.107f}, dir);
  if (turned.X < 0) turned.X += kWidth;
  if (turned.Y < 0) turned.Y += kDepth;
  return Point(PointF{turned.X + 0.5f, turned.Y * 0.474f + 0.5f});
}

// Counts how often the outline winds about the point, by the edges that cross its height to the
// right of it.
bool MapGeometry::CheckPointInPolygon(Point p, std::span<const Point> polygon) {
  int windings = 0;
  for (size_t i = 0; i < polygon.size(); i++) {
    const Point a = polygon[i], b = polygon[(i + 1) % polygon.size()];
    if ((a.Y >= p.Y) == (b.Y >= p.Y)) continue;
    const int64_t rise = int64_t{b.X - a.X} * (p.Y - a.Y);
    if (a.X + rise / (b.Y - a.Y) < p.X) continue;
    windings += a.Y >= p.Y ? -1 : 1;
  }
  return windings != 0;
}

Point MapGeometry::GetVisitOrderPosition(Point cellCenter, int index, int dir) {
  constexpr int kPlaces = 5;
  const Point step = RotatePoint(Point{0, -std::min(index, kPlaces - 1)}, dir);
  return cellCenter + Point{8 * (step.X - step.Y), 4 * (step.X + step.Y) + 10};
}

std::optional<int> MapGeometry::GetNearNeighborNode(const std::array<Neighbor, 4>& neighbors) {
  std::optional<int> nearest;
  int64_t lowest = std::numeric_limits<int>::max();
  for (int dir = 0; dir < 4; dir++) {
    const Neighbor& neighbor = neighbors[dir];
    if (!neighbor.step || !neighbor.route) continue;
    const int64_t cost = int64_t{*neighbor.step} + *neighbor.route;
    if (cost >= lowest) continue;
    lowest = cost;
    nearest = dir;
  }
  return nearest;
}

}  // namespace brothwick
