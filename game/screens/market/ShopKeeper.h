#pragma once

#include "game/player/ShopCart.h"
#include "runtime/compat/Text.h"

namespace brothwick {

class Graphics;
enum SebWindow : int;

// Whoever stands behind the counter. What he says stands there for a second.
class ShopKeeper {
 public:
  ShopKeeper() = default;
  explicit ShopKeeper(SebWindow picture) : picture_(picture) {}

  // Either says why not, and gives false.
  bool Add(ShopCart& cart, data::BaseDataExt& goods, int pieces = 1);
  bool Settle(ShopCart& cart);

  void Say(StringView text);
  void Step();
  // Of the chosen goods: when they change, or when he has nothing else to say.
  void Explain(int choice, StringView text);
  void Draw(Graphics& g, int x, int y, int width) const;  // while there is something to be said

 private:
  bool Agree(ShopCart::Result result);

  SebWindow picture_{};
  String text_;
  int frame_ = 0;
  int explained_ = -1;  // the choice
};

}  // namespace brothwick
