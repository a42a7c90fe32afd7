#pragma once

#include "game/player/recipes/RamenRecipe.h"

namespace brothwick {

// What lies in a bowl while the player arranges it: the toppings that are there already and the one
// in hand, from the back to the front. The topping editor fills it anew for each picture.
class ToppingObjects {
 public:
  enum DrawOption { DRAW_OPT_NONE, DRAW_OPT_DARK, DRAW_OPT_FLASH };

  void InsertToppingObj(const RamenRecipe::Topping& topping, DrawOption option = DRAW_OPT_NONE);
  void DrawToppingObj(Graphics& g, int x, int y) const;  // the bowl stands at that point

 private:
  struct Object {
    RamenRecipe::Topping topping;
    DrawOption option;
  };
  Vector<Object> objects_;
};

}  // namespace brothwick
