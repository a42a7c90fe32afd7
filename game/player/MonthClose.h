#pragma once

#include "game/map/ShopMap.h"

namespace brothwick {

// The books at a month's end. Wages, food and upkeep are paid and the next month begins, all in one
// go: whenever a game is saved, nothing in it is half paid.
class MonthClose {
 public:
  // Shops that have to close.
  struct Leaving {
    enum Why {
      BRANCH_WITHOUT_MONEY,
      RIVAL_BEATEN,
      RIVAL_SATISFIED  // he has earned enough
    } why;
    Ref<StoreInfo> store;
  };
  // What the shops' own books don't say.
  struct Report {
    struct Funds {
      Ptr<const StoreInfo> store;
      int64_t before;
    };
    int month = 0;
    Vector<Funds> funds;
    Vector<Leaving> leaving;
  };
  static Report Close(int month);
  // What the company will pay then for its own shops, and for all that stands around them, as far
  // as it is known today.
  static int64_t GetCharge();

  // A branch that is pulled down before the month ends pays first.
  static int64_t GetDebt(const StoreInfo& branch);
  static void Settle(StoreInfo& branch);
};

}  // namespace brothwick
