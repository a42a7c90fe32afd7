#pragma once

#include <cstdint>

#include "game/company/Price.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

namespace data {
class BaseDataExt;
}

// What the player is about to buy or to sell, until he pays for all of it at once.
class ShopCart {
 public:
  enum class Trade { Buy, Sell };
  explicit ShopCart(Trade trade) : trade_(trade) {}
  Trade GetTrade() const { return trade_; }

  // TooFew is for what he wants to sell, all others for what he buys.
  enum class Result { Done, NoMoney, NoPoints, NoRoom, TooFew };
  Result Add(data::BaseDataExt& goods, int pieces = 1);  // unless the whole could not be settled
  void Remove(data::BaseDataExt& goods);
  // Everything or nothing, by purse and stock as they are now. Then the cart is empty.
  Result Settle();

  // Pieces of a single kind that could be settled now.
  static int GetMost(const data::BaseDataExt& goods, Trade trade);

  int GetCount(const data::BaseDataExt& goods) const;
  int GetCount() const { return pieces_.Size(); }

  Price GetTotal() const;  // or what it brings

 private:
  Result CheckPurse() const;
  Result CheckStock(const data::BaseDataExt& goods) const;

  Trade trade_;
  Vector<Ptr<data::BaseDataExt>> pieces_;
};

}  // namespace brothwick
