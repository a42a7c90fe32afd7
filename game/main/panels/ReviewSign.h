#pragma once

#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;

// How a review goes on that the company has entered: judges who are still eating, and the points
// that are missing.
namespace ReviewSign {

void Draw(Graphics& g, Point corner, int loopCounter);  // the upper right one

}  // namespace ReviewSign
}  // namespace brothwick
