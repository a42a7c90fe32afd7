#pragma once

#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;

namespace data {
class Region;
}

// Who lives in a region, side by side: each with his level and the way to the next one, regulars
// with a star, strangers in grey.
inline constexpr int kResidentHeight = 38;
// Their cells from the left, in the middle of a strip. Many move together.
Rect GetResidentCell(const data::Region& region, int index, const Rect& strip);
void DrawResident(Graphics& g, const data::Region& region, int index, const Rect& cell);

}  // namespace brothwick
