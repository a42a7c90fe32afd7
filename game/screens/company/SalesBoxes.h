#pragma once

#include "game/forms/SubForm.h"
#include "game/screens/company/SalesRow.h"

namespace brothwick {

// The boxes of the log page.

inline constexpr Size kSalesBox{206, 33};

struct SalesPlace {
  Point corner;
  int rank = 0;  // 0 is the best
  bool isFocused = false;
};
// The report of a closed month also says what has changed, and who has no money left.
void DrawShopSales(SubForm& form, Graphics& g, const SalesRow& row, const SalesPlace& place,
                   SalesMonth::State month);
void DrawMenuSales(SubForm& form, Graphics& g, const SalesRow& row, const SalesPlace& place,
                   SalesMonth::State month);

// Twelve months side by side: sales, costs, and a line for the guests.
void DrawSalesYear(Graphics& g, Point corner, const SalesRow& row);

}  // namespace brothwick
