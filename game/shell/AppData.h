#pragma once

#include "game/data/DataTables.h"
#include "game/drawing/ResourcePacks.h"
#include "game/drawing/SpriteToolbox.h"
#include "game/drawing/WindowToolbox.h"
#include "game/map/MapEffects.h"
#include "game/map/MapGeometry.h"
#include "game/map/ZSortList.h"
#include "game/shell/EventDriver.h"
#include "game/shell/GameClock.h"
#include "game/shell/GameRecord.h"
#include "game/shell/Popups.h"
#include "game/shell/SoundRequests.h"

namespace brothwick {

// The one global object of the game, put together from a base for each job. Screens, rows and game
// objects reach it at their edges and hand on what is needed.
class AppData : public GameRecord,
                public DataTables,
                public ResourcePacks,
                public SoundRequests,
                public GameClock,
                public EventDriver,
                public ZSortList,
                public MapEffects,
                public MapGeometry,
                public Popups,
                public WindowToolbox,
                public SpriteToolbox {
 public:
  static AppData& GetInstance();

  // Once, before the first form: where packs, records and servers are, and how records are read.
  void Init();

 private:
  int GetSecondOfDay() const override;
  RenderQuality GetQuality() const override;
};

}  // namespace brothwick
