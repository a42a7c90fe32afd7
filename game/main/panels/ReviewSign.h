#pragma once

namespace brothwick {

class Graphics;

// How a review goes on that the company has entered: judges who are still eating, and the points
// that are missing.
namespace ReviewSign {

void Draw(Graphics& g, int right, int loopCounter);

}  // namespace ReviewSign
}  // namespace brothwick
