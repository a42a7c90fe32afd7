#pragma once

#include "game/data/DataTables.h"
#include "game/drawing/Popups.h"
#include "game/drawing/ResourcePacks.h"
#include "game/map/MapEffects.h"
#include "game/map/ZSortList.h"
#include "game/records/GameRecord.h"
#include "game/surface/GameLook.h"

namespace brothwick {

// The one global object of the game, put together from a base for each job. Screens, rows and game
// objects reach it at their edges and hand on what is needed.
class AppData : public GameRecord,
                public DataTables,
                public ResourcePacks,
                public ZSortList,
                public MapEffects,
                public Popups,
                public GameLook {
 public:
  static AppData& GetInstance();

  // Once, before the first form: where packs and records are, and how they are read.
  void Init();

  bool IsQualityLow() const override;
  bool IsFullPadWanted() const override;
  void WantFullPad(bool isWanted) override;
};

}  // namespace brothwick
