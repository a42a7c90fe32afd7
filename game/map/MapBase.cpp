#include "game/map/MapBase.h"

namespace brothwick {

// Divisions cut towards zero, but a hundred steps are added meanwhile, so that nothing is below it.
Point MapBase::GetCellLocation(Point place) {
  const int right = place.Y * STEP_X / STEP_Y, down = place.X * STEP_Y / STEP_X;
  return {((place.X + 99 * STEP_X + right) / STEP_X - 100) / 2,
          ((place.Y + 101 * STEP_Y - down) / STEP_Y - 100) / 2};
}

}  // namespace brothwick
