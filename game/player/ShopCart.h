#pragma once

#include <cstdint>
#include <map>

#include "runtime/compat/Ref.h"

namespace brothwick {

namespace data {
class BaseDataExt;
}

// What the player is about to buy or to sell, until he pays for all of it at once.
class ShopCart {
 public:
  enum class Trade { Buy, Sell };
  explicit ShopCart(Trade trade) : trade_(trade) {}

  enum class Result { Done, NoRoom, TooExpensive };
  Result Add(data::BaseDataExt& goods);  // one more piece, if the purse and the store room allow it
  void Remove(data::BaseDataExt& goods);
  Result Settle();  // looks at purse and stock as they are now; then the cart is empty

  int GetCount(const data::BaseDataExt& goods) const;
  int GetCount() const;      // of all pieces
  int64_t GetTotal() const;  // what they cost, or bring

 private:
  Trade trade_;
  std::map<Ptr<data::BaseDataExt>, int> pieces_;
};

}  // namespace brothwick
