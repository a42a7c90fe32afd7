#pragma once

#include "game/map/ZSortList.h"

namespace brothwick {

// Lamps and windows. They shine the more the darker it gets, and the colour of the hour leaves them
// as they are: a sheet has them as a layer of their own, which lies over their thing.
namespace Lamps {

// How bright they are, of 255.
int GetStrengthOutdoors(const MapLight& light);
int GetStrengthIndoors(const MapLight& light);
// That of the sky on the ground, which would turn gold with the sun.
int GetStrengthOfSky(const MapLight& light);
// That of lamps on things outdoors, where snow has the light of the sky as well.
int GetStrengthOfThings(const MapLight& light);

// Those that the layer of a picture has, if any.
void Draw(Graphics& g, Point place, const GameObject::Picture& picture, int strength);

}  // namespace Lamps
}  // namespace brothwick
