#pragma once

#include "game/player/goods/Store.h"

namespace brothwick {

// What store and server know of the player's purchases.
struct PurchaseNews {
  std::optional<Vector<Receipt>> owned;                 // none without a store
  std::optional<std::map<String, SkuDetails>> details;  // where they were asked for
  std::optional<Vector<Receipt>> history;               // that the server doesn't take for used up
};

// What to ask them. It has copies of all it needs, so that another thread can do it.
struct PurchaseInquiry {
  Vector<String> details;  // of these products
  bool withHistory = true;

  PurchaseNews Ask() const;
};

}  // namespace brothwick
