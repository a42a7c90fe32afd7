#include "game/map/Lamps.h"

#include <algorithm>

#include "framework/io/ResourceManager.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/MapLayers.h"

namespace brothwick {

// They are all on by dusk, when that much green is left.
int Lamps::GetStrengthOutdoors(const MapLight& light) {
  constexpr int kDay = 255, kDusk = 164;
  const int green = light.color ? *light.color >> 8 & 0xFF : kDay;
  return std::min(255 * (kDay - green) / (kDay - kDusk), 255);
}

// The hall has its own light until everybody has gone home.
int Lamps::GetStrengthIndoors(const MapLight& light) { return light.areShopsClosed ? 255 : 0; }

// The sun is gold long before the lamps are on. Snow shows the least of it.
int Lamps::GetStrengthOfSky(const MapLight& light) {
  constexpr int kDay = 255, kGold = 180;
  const int blue = light.color ? *light.color & 0xFF : kDay;
  const int strength = light.isWinter ? 3 * (kDay - blue) : 4 * (kGold - blue);
  return std::clamp(strength, GetStrengthOutdoors(light), 255);
}

int Lamps::GetStrengthOfThings(const MapLight& light) {
  return light.isWinter ? GetStrengthOfSky(light) : GetStrengthOutdoors(light);
}

void Lamps::Draw(Graphics& g, Point place, const GameObject::Picture& picture, int strength) {
  const Seb& sheet = picture.pack->GetSeb(picture.seb);
  if (strength == 0 || !MapLayers::HasLights(sheet, picture.frame, picture.layer)) return;
  Lib::ClearBlendColor(g);
  Lib::SetAlpha(g, strength);
  picture.pack->DrawSeb(g, place.X, place.Y, picture.seb, picture.frame, picture.layer + 1);
  Lib::ClearAlpha(g);
}

}  // namespace brothwick
