#pragma once

#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;

// Falls all over a hall when the player has won there.
void DrawConfetti(Graphics& g, const Rect& hall, int frame);

}  // namespace brothwick
