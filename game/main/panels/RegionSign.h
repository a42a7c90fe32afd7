#pragma once

#include "framework/app/Keys.h"

namespace brothwick {

class Graphics;

// Beside the points: how lively and how hungry the region is, how well known the lane, and whether
// the company may rise in grade.
namespace RegionSign {

void Draw(Graphics& g, int loopCounter);

// A tap on the gauges of the region presses this key, for whoever wants to explain them.
inline constexpr KeyId kExplain = KEYID_4;
bool HasGauges();  // on the street, once there is somewhere to move
void AddTouch(Graphics& g);

}  // namespace RegionSign
}  // namespace brothwick
