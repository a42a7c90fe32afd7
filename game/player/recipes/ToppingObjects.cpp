/*
 * Keeps toppings sorted by their height in the picture and draws them in that order, so that those
 * further down cover those behind them.
 */
#include "game/player/recipes/ToppingObjects.h"

#include "framework/render/Graphics.h"
#include "game/data/Bowl.h"
#include "game/drawing/LibShapes.h"

namespace brothwick {

void ToppingObjects::InsertToppingObj(const RamenRecipe::Topping& topping, DrawOption option) {
  // The search runs from the end and stops at an equal y_, so of two toppings at the same height
  // the later one is drawn on top.
  int place = objects_.Size();
  while (place > 0 && objects_[place - 1].topping.y_ > topping.y_) place--;
  objects_.InsertElementAt({topping, option}, place);
}

void ToppingObjects::DrawToppingObj(Graphics& g, int x, int y) const {
  constexpr int kDark = 96;
  const Rect opening = data::Bowl::GetOpening();
  for (const Object& object : objects_) {
    if (object.option == DRAW_OPT_DARK) Lib::SetAlpha(g, kDark);
    if (object.option == DRAW_OPT_FLASH) g.SetRenderMode(Graphics::OP_ADD, 255, 255);
    object.topping.Draw(g, x + opening.X, y + opening.Y);
    // Called after each topping, so that the setting for one doesn't carry over to the next.
    Lib::ClearAlpha(g);
  }
}

}  // namespace brothwick
