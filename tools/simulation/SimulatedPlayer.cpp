#include "tools/simulation/SimulatedPlayer.h"

#include <utility>

#include "tools/simulation/Kitchen.h"

namespace brothwick::simulation {

bool SimulatedPlayer::HasNewGoods() {
  const int goods = Kitchen::CountGoods();
  return std::exchange(goodsKnown_, goods) < goods;
}

const std::vector<PlayerKind>& GetPlayerKinds() {
  static const std::vector<PlayerKind> kinds = {
      {"careful", MakeCarefulPlayer}, {"hasty", MakeHastyPlayer}, {"watching", MakeWatchingPlayer}};
  return kinds;
}

}  // namespace brothwick::simulation
