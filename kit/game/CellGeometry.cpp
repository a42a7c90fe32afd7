#include "kit/game/CellGeometry.h"

#include "game/map/MapGeometry.h"

namespace brothwick {

Point CellGeometry::RotateCellPoint(Point p, int dir) {
  constexpr float kWidth = 59, kDepth = 58.996f;  // of a cell, before it is seen aslant
  PointF turned = MapGeometry::RotatePoint(PointF{static_cast<float>(p.X), p.Y * 2.107f}, dir);
  if (turned.X < 0) turned.X += kWidth;
  if (turned.Y < 0) turned.Y += kDepth;
  return Point(PointF{turned.X + 0.5f, turned.Y * 0.474f + 0.5f});
}

// Counts how often the outline winds about the point, by the edges that cross its height to the
// right of it.
bool CellGeometry::CheckPointInPolygon(Point p, std::span<const Point> polygon) {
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

}  // namespace brothwick
