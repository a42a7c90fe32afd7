#pragma once

#include "game/forms/SubForm.h"
#include "game/player/ShopCart.h"

namespace brothwick {

namespace data {
class BaseDataExt;
}

// Asks how many pieces of something the player wants to buy or to sell, and shows what they cost or
// bring: a number, and below it the button.
class TradeBox {
 public:
  using Trade = ShopCart::Trade;
  explicit TradeBox(Trade trade = Trade::Buy) : trade_(trade) {}

  bool Step(const data::BaseDataExt& goods);  // true when the button was pressed
  Trade GetTrade() const { return trade_; }
  int GetCount() const { return count_; }

  // Over the darkened game. Gives its place. The row is a field of the window's.
  Rect Draw(SubForm& form, Graphics& g, const data::BaseDataExt& goods, GameView::Value row) const;
  int& GetRow() { return row_; }

 private:
  enum Row : int { kCount, kButton, kRows };

  void DrawCount(SubForm& form, Graphics& g, GameView::Value row) const;
  void DrawButton(SubForm& form, Graphics& g, GameView::Value row) const;

  Trade trade_;
  int count_ = 1;
  int row_ = kCount;
};

}  // namespace brothwick
