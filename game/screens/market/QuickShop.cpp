#include "game/screens/market/QuickShop.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/BaseDataExt.h"
#include "game/drawing/SebIds.h"
#include "game/forms/StatusBar.h"
#include "runtime/compat/JString.h"

namespace brothwick {

void QuickShop::Open(SubForm& host, data::BaseDataExt& goods, Keeper keeper,
                     TradeBox::Trade trade) {
  goods_ = &goods;
  box_ = TradeBox(trade);
  keeper_ = ShopKeeper(keeper == Keeper::Food ? RESWINDOW_SEB_FOOD_KEEPER_IN_SHOP
                                              : RESWINDOW_SEB_ITEM_KEEPER_IN_SHOP);
  host.Surprise();
}

void QuickShop::Step(SubForm& host) {
  keeper_.Step();
  keys_.Take(host);
  if (box_.Step(*goods_)) Ask(host);
  auto cart = std::exchange(agreed_, {});
  if (cart ? keeper_.Settle(*cart) : IsPushSoftLabel(SOFT_MODORU)) Close(host);
}

void QuickShop::Ask(SubForm& host) {
  const int count = box_.GetCount();
  ShopCart cart(box_.GetTrade());
  if (!keeper_.Add(cart, *goods_, count)) return;
  const auto agree = [this, cart] { agreed_ = cart; };
  if (cart.GetTrade() == ShopCart::Trade::Sell) return agree();
  String name = Language::LT(goods_->GetName());
  if (count > 1) name += u"×" + JString::ValueOf(count);
  host.BuyGoods(name, cart.GetTotal(), agree);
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
