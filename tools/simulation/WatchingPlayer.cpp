#include "tools/simulation/Kitchen.h"
#include "tools/simulation/SimulatedPlayer.h"

namespace brothwick::simulation {
namespace {

// Cooks what the lessons ask of him, clicks through all that is said, and changes nothing.
class WatchingPlayer : public SimulatedPlayer {
  void CookFirstRamen() override {
    const Ref<RamenRecipe> ramen = Kitchen::CookPackets(kPocketMoney, Choice::Best);
    Kitchen::AddOneTopping(ramen);
    Kitchen::Serve(Kitchen::GetShop(), ramen, Choice::Best);
  }
  void CookFirstHomeMade() override { Kitchen::CookHomeMade(0, Choice::Best); }  // and leaves it

  static constexpr int kPocketMoney = 200;
};

}  // namespace

std::unique_ptr<SimulatedPlayer> MakeWatchingPlayer() { return std::make_unique<WatchingPlayer>(); }

}  // namespace brothwick::simulation
