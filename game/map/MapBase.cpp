#include "game/map/MapBase.h"

namespace brothwick {

// Divisions cut towards zero. A hundred cells are added before and taken away after them, so that
// places up to there beside the map fall into the right cells, too.
Point MapBase::GetCellLocation(Point place) {
  const int right = place.Y * STEP_X / STEP_Y, down = place.X * STEP_Y / STEP_X;
  return {((place.X + 99 * STEP_X + right) / STEP_X - 100) / 2,
          ((place.Y + 101 * STEP_Y - down) / STEP_Y - 100) / 2};
}

}  // namespace brothwick
