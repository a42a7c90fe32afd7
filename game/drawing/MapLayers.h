#pragma once

#include <optional>

#include "framework/io/Seb.h"

namespace brothwick {

// Pictures of the map are cut into layers. Those that lie flat fill a cell and are under everybody;
// the others stand upright and are sorted, each by itself, with the people around them.
namespace MapLayers {

bool IsFlat(const Seb& sheet, int frame, int layer);

// Whether the next layer shows what shines on this one in the dark, see Lamps. It is drawn with
// this one, and neither flat nor upright by itself.
bool HasLights(const Seb& sheet, int frame, int layer);

// Where an upright layer touches the ground, counted from the sheet's origin; none for all others.
std::optional<int> GetSortLine(const Seb& sheet, int frame, int layer);

// Mirrored sheets are drawn from the other end of their cell.
int GetFlipShift(const Seb& sheet);

}  // namespace MapLayers
}  // namespace brothwick
