#include "game/screens/market/ItemShop.h"

#include <algorithm>

#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/EventIds.h"
#include "game/data/ItemData.h"
#include "game/drawing/SebIds.h"
#include "game/screens/market/ItemList.h"
#include "game/screens/market/ShopBoxes.h"
#include "game/screens/market/ShopKeeper.h"
#include "game/screens/story/EventDriver.h"

namespace brothwick {
namespace {

struct ShopWork : ScreenWork {
  ShopKeeper keeper{RESWINDOW_SEB_ITEM_KEEPER_IN_SHOP};
};

void Init(SubForm& form) {
  EventDriver::ExeTutorial(data::EV_ITEM_SHOP_FIRST_GREETING);
  form.GetWork<ShopWork>().keeper.Say(Language::LT(u"いらっしゃいませ"));
}

void Pro(SubForm& form) {
  form.GetWork<ShopWork>().keeper.Step();
  SubForm::MoveByKeys(form.select_, 2, KEY_UP, KEY_DOWN);
  if (IsPushKey(KEY_SELECT)) {
    form.Push(MakeItemCounter(static_cast<ShopCart::Trade>(form.select_)));
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

void Draw(SubForm& form, Graphics& g) {
  if (!form.Active()) return;
  DrawCounter(form, g, u"アイテムショップ", form.GetWork<ShopWork>().keeper);
}

const ScreenOps kItemShop{
    .type = TYPE_ITEM_LIST, .rightKey = SOFT_MODORU, .init = Init, .pro = Pro, .draw = Draw};

}  // namespace

Ref<SubForm> MakeItemShop() { return MakeRef<SubForm>(kItemShop); }

bool HasNewItemsOnSale() {
  return std::ranges::any_of(DataTables::GetInstance().itemList_, [](const auto& item) {
    return item->IsOnSale() && item->stockNew_ == Lib::YES;
  });
}

}  // namespace brothwick
