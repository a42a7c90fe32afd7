#pragma once

#include <map>

#include "game/player/goods/Receipt.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

// What the store says about a product.
struct SkuDetails {
  String price, description;
};

// Where real money is taken. Without a store nothing is offered for it. Every call waits for the
// store, on another thread than the main one, and throws when there is no answer.
class Store {
 public:
  virtual ~Store() = default;

  static Ptr<Store> GetInstance();
  static void SetInstance(Ptr<Store> store);

  // What the player owns, also when he has bought it elsewhere.
  virtual Vector<Receipt> QueryInventory() = 0;
  // Of those products that it sells. One that is asked for too many may refuse.
  virtual std::map<String, SkuDetails> QueryDetails(const Vector<String>& productIds) = 0;
  // None when the player has thought better of it.
  virtual std::optional<Receipt> LaunchPurchaseFlow(StringView productId) = 0;
};

}  // namespace brothwick
