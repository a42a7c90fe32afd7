#pragma once

#include "game/map/ShopMap.h"

namespace brothwick {

// The books at a month's end. First the month is settled: wages, food and upkeep are paid, and the
// player can look at it. Then it is rolled over, and the next one begins. Each happens once.
class MonthClose {
 public:
  static int64_t Settle(int month);  // gives what was paid

  // Shops that have to close.
  struct Leaving {
    enum Why {
      BRANCH_WITHOUT_MONEY,
      RIVAL_BEATEN,
      RIVAL_SATISFIED  // he has earned enough
    } why;
    Ref<StoreInfo> store;
  };
  static Vector<Leaving> RollOver(int month);
};

}  // namespace brothwick
