/*
 * Turns the monthly books of shops, ramen and rival menus into rows of twelve months, best profit
 * first. Both list functions hand a small callback to List, which walks the shops of the player's
 * maps, lets the callback append rows, and sorts at the end. The month asked for travels along in
 * the rows, since the sorting and the comparisons with the month before depend on it.
 */
#include "game/screens/company/SalesRow.h"

#include "game/drawing/LibMath.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"

namespace brothwick {
namespace {

SalesRow::Month ToMonth(const StoreInfo::Books& books) {
  return {books.income, books.costRamen + books.costClerk, books.guestNum};
}
template <class MenuBooks>
SalesRow::Month ToMonth(const MenuBooks& books) {
  return {books.salePrice, books.costPrice, books.buyCount};
}

// The running month takes the place of the same one a year ago.
template <class Item>
SalesRow MakeRow(const Ref<StoreInfo>& shop, StringView name, const Item& item, SalesMonth month) {
  // The number must lie within 1 to 12, for it serves as an index after 1 is taken off.
  SalesRow row{.shop = shop, .name = String(name), .month = month.number};
  for (size_t i = 0; i < row.year.size(); i++) row.year[i] = ToMonth(item.oldMonthly_[i]);
  if (month.state == SalesMonth::RUNNING) row.year[month.number - 1] = ToMonth(item.monthly_);
  return row;
}

// The callback may append no row, one or several for a shop.
template <class Add>
Vector<SalesRow> List(Add add) {
  Vector<SalesRow> rows;
  for (const Ref<ShopMap>& map : Player::GetInstance().GetShopMaps()) {
    for (const Ref<StoreInfo>& shop : map->stores_) add(rows, shop);
  }
  Lib::ExchangeSort(rows, [](const SalesRow& a, const SalesRow& b) {
    return a.GetMonth().GetProfit() > b.GetMonth().GetProfit();
  });
  return rows;
}

}  // namespace

// The year wraps round: month 5 gives index 3, April, and month 1 gives index 11, December.
const SalesRow::Month& SalesRow::GetMonthBefore() const { return year[(month + 10) % 12]; }

std::optional<int64_t> SalesRow::GetChange() const {
  // A month with guests but no profit still counts as a month before; sales, costs and count must
  // all be zero for an empty answer.
  if (GetMonthBefore() == Month()) return {};
  return GetMonth().GetProfit() - GetMonthBefore().GetProfit();
}

int SalesRow::GetMoreCount() const { return GetMonth().count - GetMonthBefore().count; }

Vector<SalesRow> ListShopSales(SalesMonth month) {
  return List([&](Vector<SalesRow>& rows, const Ref<StoreInfo>& shop) {
    rows.AddElement(MakeRow(shop, shop->GetName(), *shop, month));
  });
}

Vector<SalesRow> ListMenuSales(SalesMonth month) {
  return List([&](Vector<SalesRow>& rows, const Ref<StoreInfo>& shop) {
    for (const Ref<RamenRecipe>& ramen : shop->menu_) {
      rows.AddElement(MakeRow(shop, ramen->GetName(), *ramen, month));
      // Set on the row just added, so a rival's rows below keep an empty reference.
      rows.LastElement().ramen = ramen;
    }
    if (!shop->IsEnemyStore()) return;
    for (const data::RivalMenu& ramen : shop->enemyInfo_->menu_) {
      rows.AddElement(MakeRow(shop, ramen.name_, ramen, month));
    }
  });
}

}  // namespace brothwick
