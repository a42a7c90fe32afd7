#pragma once

namespace brothwick {

class Graphics;
class HumanBase;

// Who somebody is and how he feels, in the bar below the map.
namespace HumanPanel {

void Draw(Graphics& g, const HumanBase& somebody);

}  // namespace HumanPanel
}  // namespace brothwick
