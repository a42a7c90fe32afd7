#pragma once

#include "game/data/DataTables.h"
#include "game/shell/ResourcePacks.h"
#include "game/shell/SpriteToolbox.h"
#include "game/shell/WindowToolbox.h"

namespace brothwick {

// The one global object of the game, put together from a base for each job. Screens, rows and game
// objects reach it at their edges and hand on what is needed.
class AppData : public DataTables,
                public ResourcePacks,
                public WindowToolbox,
                public SpriteToolbox {
 public:
  static AppData& GetInstance();
};

}  // namespace brothwick
