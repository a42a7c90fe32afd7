/*
 * Trades one kind of goods at a time against the player's money or research points. Buy asks for
 * room first and for the purse second, and only then takes the price and hands over the goods.
 */
#include "game/player/Purchase.h"

#include "game/data/BaseDataExt.h"
#include "game/player/Player.h"

namespace brothwick {

int64_t Purchase::GetPurse(const data::BaseDataExt& goods) {
  const Player& player = Player::GetInstance();
  return goods.IsShopPriceTypeMedal() ? player.GetResearchPoint() : player.GetMoney();
}

int64_t Purchase::GetPrice(const data::BaseDataExt& goods, int pieces) {
  // Widened before the multiplication, so that a large lot can't overflow an int.
  return int64_t{goods.GetShopBuyPrice()} * pieces;
}

int Purchase::GetMost(const data::BaseDataExt& goods) {
  const int64_t affordable = GetPurse(goods) / GetPrice(goods, 1);
  // The smaller of purse and room decides. With 950 to spend at 300 each he could pay for 3, but
  // if he holds 97 of at most 99, the answer is 2.
  const int64_t room = goods.GetMaxNum() - goods.GetNum();
  return static_cast<int>(std::clamp<int64_t>(affordable, 0, room));
}

Purchase::Result Purchase::Buy(data::BaseDataExt& goods, int pieces) {
  if (!goods.AddCheck(pieces)) return Result::NoRoom;
  const int64_t price = GetPrice(goods, pieces);
  if (price > GetPurse(goods)) return Result::TooExpensive;
  Player& player = Player::GetInstance();
  if (goods.IsShopPriceTypeMedal()) {
    player.AddResearchPoint(static_cast<int>(-price));
  } else {
    player.AddMoney(MONEY_TYPE_OTHER, -price);
  }
  goods.Buy(pieces);
  return Result::Done;
}

int64_t Purchase::GetGain(const data::BaseDataExt& goods, int pieces) {
  return int64_t{goods.GetShopSalePrice()} * pieces;
}

void Purchase::Sell(data::BaseDataExt& goods, int pieces) {
  // Has to come before the gain is worked out: whoever offers 5 but has 3 is paid for 3.
  pieces = std::min(pieces, goods.GetNum());
  Player::GetInstance().AddMoney(MONEY_TYPE_OTHER, GetGain(goods, pieces));
  goods.Add(-pieces);
}

}  // namespace brothwick
