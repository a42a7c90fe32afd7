#pragma once

namespace brothwick {

class Graphics;

// The strip along the upper edge of the game, and the points that hang from its right end. The map
// has them, and so have windows in which the player spends money.
namespace StatusBar {

constexpr int kHeight = 25;
constexpr int kBelowPoints = kHeight + 36;  // where there is room for other signs

void UpdateOffscreenTopBar(Graphics& g);  // the rank, the date, the time and the money
void DrawGamePoint(Graphics& g);          // soul points and medals

}  // namespace StatusBar
}  // namespace brothwick
