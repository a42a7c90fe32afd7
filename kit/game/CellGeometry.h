#pragma once

#include <span>

#include "runtime/math/Rect.h"

// What maps may reckon besides MapGeometry.
namespace brothwick::CellGeometry {

Point RotateCellPoint(Point p, int dir);  // quarter turns within the picture of a cell
bool CheckPointInPolygon(Point p, std::span<const Point> polygon);

}  // namespace brothwick::CellGeometry
