#pragma once

#include "game/forms/PanelKeys.h"
#include "game/screens/market/ShopKeeper.h"
#include "game/screens/market/TradeBox.h"

namespace brothwick {

namespace data {
class BaseDataExt;
}

// Trades in one thing, over the window that shows it: sells more of what has run out, or takes back
// what is too much. It closes after that or when the player goes back.
class QuickShop {
 public:
  enum class Keeper { Food, Items };

  void Open(SubForm& host, data::BaseDataExt& goods, Keeper keeper = Keeper::Food,
            TradeBox::Trade trade = TradeBox::Trade::Buy);
  bool IsOpen() const { return goods_ != nullptr; }

  // While it is open the window calls these instead of its own steps, and on top of its own
  // picture. Soft keys are the shop's then.
  void Step(SubForm& host);
  void Draw(SubForm& host, Graphics& g);
  Ptr<int> GetField(GameView::Value value);  // for the window's getField

 private:
  void Ask(SubForm& host);  // or says why the player can't have that
  void Close(SubForm& host);

  Ptr<data::BaseDataExt> goods_;
  TradeBox box_;
  ShopKeeper keeper_;
  PanelKeys keys_;
  std::optional<ShopCart> agreed_;  // to what the player has said yes
};

}  // namespace brothwick
