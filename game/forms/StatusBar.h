#pragma once

namespace brothwick {

class Graphics;

// The strip along the upper edge of the game, and the points that hang from its right end. The map
// has them, and so have windows in which the player spends money.
namespace StatusBar {

constexpr int kHeight = 25;
constexpr int kBelowPoints = kHeight + 36;  // where there is room for other signs

// The rank, the date, the time and the money, without what the player still sees flying there. It
// is red while it doesn't cover what is due tonight.
void UpdateOffscreenTopBar(Graphics& g, int awaited = 0);
void DrawGamePoint(Graphics& g);  // soul points and medals

}  // namespace StatusBar
}  // namespace brothwick
