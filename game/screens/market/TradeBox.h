#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

namespace data {
class BaseDataExt;
}

// Asks how many pieces of something the player wants, and shows what they cost: a number, and below
// it the button that buys them.
class TradeBox {
 public:
  bool Step(const data::BaseDataExt& goods);  // true when the button was pressed
  int GetCount() const { return count_; }

  // Over the darkened game. Gives its place. The row is a field of the window's.
  Rect Draw(SubForm& form, Graphics& g, const data::BaseDataExt& goods, GameView::Value row) const;
  int& GetRow() { return row_; }

 private:
  enum Row : int { kCount, kBuy, kRows };

  int count_ = 1;
  int row_ = kCount;
};

}  // namespace brothwick
