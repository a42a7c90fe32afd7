#pragma once

#include "runtime/math/Rect.h"

namespace brothwick {

// The slanting grid beneath every map. A cell is its column and its row; columns run to the lower
// right, rows to the lower left. A place is a pixel of the map, and may be negative.
class MapBase {
 public:
  static constexpr int CHIP_W = 60, CHIP_H = 29;  // a cell's picture
  static constexpr int STEP_X = 30, STEP_Y = 15;  // from there to that of its neighbour

  // Where the picture of a cell begins.
  static constexpr Point GetCellPos(Point cell) {
    return {STEP_X * (cell.X - cell.Y), STEP_Y * (cell.X + cell.Y)};
  }
  static constexpr Point GetCellCenter(Point cell) {
    return GetCellPos(cell) + Point{STEP_X, STEP_Y};
  }
  // The cell in which a place lies. Those just beside the map count to its first ones: divisions
  // cut towards zero, but a hundred steps are added meanwhile, so that nothing is below it.
  static constexpr Point GetCellLocation(Point place) {
    constexpr int kSlope = STEP_X / STEP_Y;
    const int right = place.X + place.Y * kSlope, down = place.Y - place.X / kSlope;
    return {((right + 99 * STEP_X) / STEP_X - 100) / 2, ((down + 101 * STEP_Y) / STEP_Y - 100) / 2};
  }
};

}  // namespace brothwick
