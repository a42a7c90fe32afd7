/*
 * Collects goods for one trade, either a purchase or a sale, and settles them together. The list
 * has one pointer for each piece, so the same goods can stand in it many times, and counts and
 * totals are worked out from it whenever they are needed. Settle repeats the checks that Add has
 * made, because purse and stock may have changed in between.
 */
#include "game/player/ShopCart.h"

#include <algorithm>

#include "game/data/BaseDataExt.h"
#include "game/player/Player.h"

namespace brothwick {

using Goods = data::BaseDataExt;

ShopCart::Result ShopCart::Add(Goods& goods, int pieces) {
  // The new pieces go in before the checks, since these look at the cart as a whole. If 3 pieces
  // join 5 and are refused, the list is cut back to 5.
  const int before = pieces_.Size();
  for (int i = 0; i < pieces; i++) pieces_.AddElement(&goods);
  Result result = CheckPurse();
  if (result == Result::Done) result = CheckStock(goods);
  if (result != Result::Done) pieces_.SetSize(before);
  return result;
}

void ShopCart::Remove(Goods& goods) { pieces_.RemoveElement(&goods); }

ShopCart::Result ShopCart::Settle() {
  Result result = CheckPurse();
  for (const Ptr<Goods>& piece : pieces_) {
    // The first refusal stands and later pieces aren't checked any more.
    if (result == Result::Done) result = CheckStock(*piece);
  }
  if (result != Result::Done) return result;
  const bool isPurchase = trade_ == Trade::Buy;
  const auto [money, points] = GetTotal();
  Player& player = Player::GetInstance();
  player.AddMoney(MONEY_TYPE_OTHER, isPurchase ? -money : money);
  // A sale adds nothing to the points in GetTotal, so only a purchase can spend any here.
  player.AddResearchPoint(static_cast<int>(-points));
  for (const Ptr<Goods>& piece : pieces_) isPurchase ? piece->Buy(1) : piece->Add(-1);
  pieces_.RemoveAllElements();
  return result;
}

ShopCart::Result ShopCart::CheckPurse() const {
  if (trade_ == Trade::Sell) return Result::Done;
  const auto [money, points] = GetTotal();
  const Player& player = Player::GetInstance();
  if (money > player.GetMoney()) return Result::NoMoney;
  return points > player.GetResearchPoint() ? Result::NoPoints : Result::Done;
}

ShopCart::Result ShopCart::CheckStock(const Goods& goods) const {
  // Compares all pieces of this kind in the cart, not just those added last.
  const int pieces = GetCount(goods);
  if (trade_ == Trade::Buy) return goods.AddCheck(pieces) ? Result::Done : Result::NoRoom;
  return pieces <= goods.GetNum() ? Result::Done : Result::TooFew;
}

// Takes no account of what a cart already holds.
int ShopCart::GetMost(const Goods& goods, Trade trade) {
  if (trade == Trade::Sell) return goods.GetNum();
  const Player& player = Player::GetInstance();
  const int64_t purse =
      goods.IsShopPriceTypeMedal() ? player.GetResearchPoint() : player.GetMoney();
  const int64_t room = goods.GetMaxNum() - goods.GetNum();
  return static_cast<int>(std::clamp<int64_t>(purse / goods.GetShopBuyPrice(), 0, room));
}

int ShopCart::GetCount(const Goods& goods) const {
  // Compares addresses, so two objects with equal contents count as different goods.
  return static_cast<int>(std::ranges::count(pieces_, &goods, &Ptr<Goods>::get));
}

// The shop itself always pays in money.
Price ShopCart::GetTotal() const {
  Price total;
  for (const Ptr<Goods>& piece : pieces_) {
    if (trade_ == Trade::Sell) {
      total.money += piece->GetShopSalePrice();
    } else {
      (piece->IsShopPriceTypeMedal() ? total.points : total.money) += piece->GetShopBuyPrice();
    }
  }
  return total;
}

}  // namespace brothwick
