#include "game/player/Player.h"

namespace brothwick {

Player::Player() {
  eventFlag_.fill(Lib::NO);
  for (const EventFlag flag :
       {FLAG_OPEN_VORAZUR, FLAG_FIND_VORAZUR, FLAG_OPEN_ITEM_SHOP, FLAG_FIND_ITEM_SHOP}) {
    EventFlagOn(flag);
  }
}

}  // namespace brothwick
