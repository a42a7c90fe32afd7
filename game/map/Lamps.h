#pragma once

#include "game/map/ZSortList.h"

namespace brothwick {

// Lamps and windows outdoors. They shine the more the darker it gets, and the colour of the hour
// leaves them as they are: a sheet has them as a layer of their own, which lies over their thing.
namespace Lamps {

int GetStrength(const MapLight& light);  // of 255

// Those that the layer of a picture has, if any.
void Draw(Graphics& g, Point place, const GameObject::Picture& picture, const MapLight& light);

}  // namespace Lamps
}  // namespace brothwick
