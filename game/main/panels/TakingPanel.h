#pragma once

namespace brothwick {

class Graphics;

// What the month has brought of the dish that was sold last, in the bar below the map.
namespace TakingPanel {

void Draw(Graphics& g);

}  // namespace TakingPanel
}  // namespace brothwick
