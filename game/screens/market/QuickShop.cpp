#include "game/screens/market/QuickShop.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/BaseDataExt.h"
#include "game/drawing/SebIds.h"
#include "game/drawing/SoundIds.h"
#include "game/player/Player.h"
#include "game/player/Purchase.h"
#include "game/shell/AppData.h"
#include "game/shell/StatusBar.h"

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
  AppData& game = AppData::GetInstance();
  if (box_.GetTrade() == TradeBox::Trade::Sell) {
    Purchase::Sell(*goods_, box_.GetCount());
    game.PlaySe(RESSND_SE_MONEY_NYUUKIN);
    return true;
  }
  switch (Purchase::Buy(*goods_, box_.GetCount())) {
    case Purchase::Result::Done: game.PlaySe(RESSND_SE_MONEY_SHUKKIN); return true;
    case Purchase::Result::NoRoom: keeper_.Say(Language::LT(u"最大数をこえます")); break;
    case Purchase::Result::TooExpensive: {
      const bool isMoney = !goods_->IsShopPriceTypeMedal();
      const String lack = isMoney ? Language::LT(u"お金") : Player::GetPointName();
      keeper_.Say(Language::LT(u"<0>が足りないよ", lack));
    }
  }
  return false;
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
