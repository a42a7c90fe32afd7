/*
 * Tells a player what has changed by comparing the present state with what he saw when he last
 * asked, and lists the kinds of player by name.
 */
#include "tools/simulation/SimulatedPlayer.h"

#include <utility>

#include "game/data/GameDate.h"
#include "tools/simulation/Kitchen.h"

namespace brothwick::simulation {

bool SimulatedPlayer::HasNewGoods() {
  const int goods = Kitchen::CountGoods();
  // A lower count is remembered too, so goods used up and bought again are new.
  return std::exchange(goodsKnown_, goods) < goods;
}

bool SimulatedPlayer::HasBegunMonth() {
  const int month = GameDate::GetNow().month;
  return std::exchange(month_, month) != month;
}

const std::vector<PlayerKind>& GetPlayerKinds() {
  static const std::vector<PlayerKind> kinds = {
      {"good", MakeGoodPlayer},         {"careful", MakeCarefulPlayer},
      {"hasty", MakeHastyPlayer},       {"watching", MakeWatchingPlayer},
      {"heedless", MakeHeedlessPlayer}, {"handy", MakeHandyPlayer},
      {"plain", MakePlainCook}};
  return kinds;
}

}  // namespace brothwick::simulation
