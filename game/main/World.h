#pragma once

#include "game/data/StoryScene.h"
#include "game/map/RivalSite.h"
#include "game/player/MonthClose.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

namespace data {
class Invest;
}

// What a tick wants the player to see or to decide. Somebody has to answer all of it: the map
// screen with a window, or else Steward. Whatever it changes is a rule that both of them call.
struct RankUpScene {};  // the owner has risen in rank
struct InvestEndScene {
  Ptr<data::Invest> plan;
};
struct RivalScene {  // opens when it has been seen
  RivalSite site;
};
enum class ContestScene { Entry, Result };
struct ClearPointScene {};  // ten years are over
struct MonthEndScene {
  MonthClose::Report report;  // the books are closed already
};
using WorldScene = std::variant<data::StoryScene, RankUpScene, InvestEndScene, RivalScene,
                                ContestScene, ClearPointScene, MonthEndScene>;

// The game without its screens: moves story, company, maps, people and clock by a tick, 19 seconds
// of the game.
class World {
 public:
  static constexpr int kTickSeconds = 19;

  struct Happened {
    Vector<WorldScene> scenes;  // in their order; the first lies on top
    bool nightBegins = false, dayBegins = false;
    bool seasonBegins = false;
  };
  // Some shows move once a frame, others twice, so a tick knows its place in it.
  static Happened Tick(int tickOfFrame = 0);
  // Dust and numbers over the map. They are part of a tick, and go on while time stands still.
  static void MoveEffects();
  static bool IsStoryTold();  // for now: no event goes on

 private:
  static void ProgressTime(Happened& happened);
  static void BeginHour(Happened& happened);
};

}  // namespace brothwick
