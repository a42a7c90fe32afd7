#pragma once

namespace brothwick {

class Graphics;

// Beside the points: how lively and how hungry the region is, how well known the hall, and whether
// the company may rise in grade.
namespace RegionSign {

void Draw(Graphics& g, int loopCounter);

}  // namespace RegionSign
}  // namespace brothwick
