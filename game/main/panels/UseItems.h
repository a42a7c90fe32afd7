#pragma once

namespace brothwick {

class Graphics;

// The items in use, with the time that is left of each, at the left edge of the map.
namespace UseItems {

void Draw(Graphics& g, int left);  // beside what stands there already

}  // namespace UseItems
}  // namespace brothwick
