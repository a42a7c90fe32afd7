#pragma once

#include <array>

#include "game/data/RamenParams.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;

// The values of a ramen, or what somebody wishes of one, as a diamond in a box: depth above, aroma
// on the right, volume below, charisma on the left.
void DrawParamGraph(Graphics& g, const Rect& box, const std::array<int, PARAM_END>& values);

}  // namespace brothwick
