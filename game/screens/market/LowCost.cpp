#include "game/screens/market/LowCost.h"

#include "game/drawing/LibTexts.h"
#include "game/forms/MessageBox.h"
#include "game/player/Player.h"
#include "game/screens/market/MedalBank.h"

namespace brothwick {

Ref<SubForm> CreateLowCostDialog(LowCost lack) {
  const bool isInBank = lack == LOW_COST_MEDAL && Player::GetInstance().medalBank_ > 0;
  return isInBank ? MakeMedalBank() : MakeDialog(Player::GetLowCostText(lack));
}

String SayPrice(int64_t price, StringView unit) {
  const bool isTooMuch = Player::GetInstance().GetMoney() < price;
  return String(isTooMuch ? u"<co=224,32,32>" : u"<co=25,25,255>") + Lib::YEN(price, unit) +
         u"</co>";
}

}  // namespace brothwick
