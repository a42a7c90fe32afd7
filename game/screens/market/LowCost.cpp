#include "game/screens/market/LowCost.h"

#include "game/player/Player.h"
#include "game/screens/MessageBox.h"
#include "game/screens/market/MedalBank.h"

namespace brothwick {

Ref<SubForm> CreateLowCostDialog(LowCost lack) {
  const bool isInBank = lack == LOW_COST_MEDAL && Player::GetInstance().medalBank_ > 0;
  return isInBank ? MakeMedalBank() : MakeDialog(Player::GetLowCostText(lack));
}

}  // namespace brothwick
