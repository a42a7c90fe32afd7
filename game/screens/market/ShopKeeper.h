#pragma once

#include "runtime/compat/Text.h"

namespace brothwick {

class Graphics;
enum SebWindow : int;

// Whoever stands behind the counter says something about what the player does, for a second.
class ShopKeeper {
 public:
  ShopKeeper() = default;
  explicit ShopKeeper(SebWindow picture) : picture_(picture) {}

  void Say(StringView text);
  void Step();
  bool IsSilent() const { return text_.empty(); }
  void Draw(Graphics& g, int x, int y, int width) const;  // while there is something to be said

 private:
  SebWindow picture_{};
  String text_;
  int frame_ = 0;
};

}  // namespace brothwick
