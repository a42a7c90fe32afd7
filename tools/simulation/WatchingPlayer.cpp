#include "tools/simulation/Kitchen.h"
#include "tools/simulation/SimulatedPlayer.h"

namespace brothwick::simulation {
namespace {

// Cooks what the lessons ask of him, clicks through all that is said, and changes nothing.
class WatchingPlayer : public SimulatedPlayer {
  Ref<RamenRecipe> CookFromPackets() override {
    const Ref<RamenRecipe> ramen = Kitchen::CookPackets(kPocketMoney, Choice::Best);
    Kitchen::AddOneTopping(ramen);
    return ramen;
  }
  Ref<RamenRecipe> CookHomeMade() override { return Kitchen::CookHomeMade(0, Choice::Best); }

  static constexpr int kPocketMoney = 200;
};

}  // namespace

std::unique_ptr<SimulatedPlayer> MakeWatchingPlayer() { return std::make_unique<WatchingPlayer>(); }

}  // namespace brothwick::simulation
