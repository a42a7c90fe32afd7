#pragma once

namespace brothwick {

class Graphics;

// The two larger kinds of news about guests, in the bar below the map.
namespace PopupPanels {

bool Draw(Graphics& g);  // false when there is none

}  // namespace PopupPanels
}  // namespace brothwick
