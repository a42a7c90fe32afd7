#include "game/rally/Rally.h"

#include "game/data/RallyData.h"
#include "tools/benchmarks/Benchmark.h"
#include "tools/benchmarks/Town.h"

namespace brothwick {
namespace {

// From the first guest to the ranking, with four stands and all that the player can do.
Seconds PlayRally() {
  const data::RallyData& data = *GetTown().game.rallyList_.LastElement();
  const RallyEntry entry = {.bowl = RallyBowl(*BusyGame::MakeRamen(100))};
  const RallyLayout layout = {.chairs = {{17, 6}, {43, 6}}};
  return Time([&] {
    Rally rally(data, entry, layout);
    while (rally.GetPhase() != Rally::OVER) {
      rally.Step();
      rally.Use(SOUL_BOWL);
    }
    Use(rally.GetPlayerStand().points_);
  });
}

const Benchmark kRally(Benchmark::Unit::Milliseconds, {{"rally", PlayRally}});

}  // namespace
}  // namespace brothwick
