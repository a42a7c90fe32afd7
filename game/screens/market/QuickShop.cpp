#include "game/screens/market/QuickShop.h"

#include "framework/render/Graphics.h"
#include "game/data/BaseDataExt.h"
#include "game/drawing/SebIds.h"
#include "game/forms/StatusBar.h"

namespace brothwick {

void QuickShop::Open(data::BaseDataExt& goods, Keeper keeper, TradeBox::Trade trade) {
  goods_ = &goods;
  box_ = TradeBox(trade);
  keeper_ = ShopKeeper(keeper == Keeper::Food ? RESWINDOW_SEB_FOOD_KEEPER_IN_SHOP
                                              : RESWINDOW_SEB_ITEM_KEEPER_IN_SHOP);
}

void QuickShop::Step(SubForm& host) {
  keeper_.Step();
  keys_.Take(host);
  if (box_.Step(*goods_) ? Agree() : IsPushSoftLabel(SOFT_MODORU)) Close(host);
}

bool QuickShop::Agree() {
  ShopCart cart(box_.GetTrade());
  return keeper_.Add(cart, *goods_, box_.GetCount()) && keeper_.Settle(cart);
}

void QuickShop::Close(SubForm& host) {
  goods_ = nullptr;
  keys_.GiveBack(host);
}

void QuickShop::Draw(SubForm& host, Graphics& g) {
  const Rect box = box_.Draw(host, g, *goods_, GameView::VALUE_QUICK_SHOP_SELECT_Y);
  const Graphics::SavedState state(g);
  g.PushOrigin(0, 0);
  keeper_.Draw(g, box.X - 45, box.Bottom() + 8, 197);
  StatusBar::UpdateOffscreenTopBar(g);
  StatusBar::DrawGamePoint(g);
}

Ptr<int> QuickShop::GetField(GameView::Value value) {
  return value == GameView::VALUE_QUICK_SHOP_SELECT_Y ? &box_.GetRow() : nullptr;
}

}  // namespace brothwick
