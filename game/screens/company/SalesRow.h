#pragma once

#include <array>
#include <optional>

#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class RamenRecipe;
class StoreInfo;

// What a shop or a ramen has brought in over a year: a row of the log page.
struct SalesRow {
  struct Month {
    int64_t sales = 0, costs = 0;
    int count = 0;  // of guests, or of bowls

    int64_t GetProfit() const { return sales - costs; }
    friend bool operator==(const Month&, const Month&) = default;
  };

  Ref<StoreInfo> shop;
  Ref<RamenRecipe> ramen;  // of the company; none for a rival's, or for the shop as a whole
  String name;
  int month = 1;  // that counts
  std::array<Month, 12> year;

  const Month& GetMonth() const { return year[month - 1]; }
  const Month& GetMonthBefore() const;
  // What the profit has gained since the month before; none when there was nothing yet.
  std::optional<int64_t> GetChange() const;
  int GetMoreCount() const;  // guests or bowls than in the month before
};

struct SalesMonth {
  int number;
  enum State { RUNNING, CLOSED } state;
};
// All on both maps, rivals too, the best ones first.
Vector<SalesRow> ListShopSales(SalesMonth month);
Vector<SalesRow> ListMenuSales(SalesMonth month);

}  // namespace brothwick
