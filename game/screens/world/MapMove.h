#pragma once

#include <functional>

#include "game/forms/SubForm.h"

namespace brothwick {

// Something large changes on a map. What it is, its caller says.
struct MapChange {
  int map;                       // a ShopMap::Mode: is in view afterwards
  int startEvent;                // in which somebody talks about it before
  String place = {};             // its name, for what is said then
  SebWindow banner;              // crosses the covered game
  std::function<bool()> change;  // false when nothing came of it; then the player reads that
};

// Tiles cover the map, it changes beneath them, and they leave again. All menus close then, so that
// the player sees it.
Ref<SubForm> MakeMapMove(MapChange change);

}  // namespace brothwick
