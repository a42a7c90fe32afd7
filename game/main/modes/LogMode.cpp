/*
 * Runs the log page over the map and leads from a chosen sales row to its shop. The mode itself
 * enters, updates and draws the page. A choice and the soft key both end in MainMode, which is
 * handed the tab and row so that the log can open there again.
 */
#include "game/main/modes/LogMode.h"

#include "game/main/GameForm.h"
#include "game/main/modes/MainMode.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/screens/company/LogPage.h"
#include "game/screens/shops/MenuEdit.h"

namespace brothwick {
namespace {

void Show(GameForm& form, const SalesRow& row) {
  StoreInfo& shop = *row.shop;
  form.ShowMap(shop.map_->mode_);
  if (!shop.IsMainShop()) {
    form.GetPointer().SetCursor(MapBase::GetCellCenter({shop.area_.X, shop.area_.Y}));
  }
  // A row without a ramen ends at the map. Otherwise the shop's menu opens on top with that ramen
  // selected.
  if (!row.ramen) return;
  const Ref<SubForm> menu = MakeMenuEdit(shop);
  menu->select_ = shop.menu_.IndexOf(row.ramen);
  form.Push(menu);
}

}  // namespace

LogMode::LogMode(GameForm& form, Place place) : MapMode(form), page_(MakeLogPage()) {
  page_->tab_ = place.tab;
  page_->select_ = place.row;
  page_->Enter(form);
}

void LogMode::Key() {
  page_->Update();
  const auto chosen = TakeChosenSales(*page_);
  if (chosen) Show(form_, *chosen);
  if (!chosen && !IsPushSoftLabel(SOFT_MODORU)) return;
  form_.SetMode<MainMode>(Place{page_->tab_, page_->select_});
}

void LogMode::Draw(Graphics& g) {
  if (form_.Active()) page_->DrawInside(g);
}

}  // namespace brothwick
