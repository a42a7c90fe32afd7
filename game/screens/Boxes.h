#pragma once

#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;

// The panels that stand in some windows. The standard box of all is Lib::DrawBox.

void DrawBlueBox(Graphics& g, const Rect& area);        // white with a blue frame
void DrawFoundationBox(Graphics& g, const Rect& area);  // sky, with cut corners

}  // namespace brothwick
