/*
 * Draws the difficulty and the value box of a ramen in four variants on one sheet and compares it
 * with the stored picture.
 */
#include "game/player/Player.h"
#include "game/screens/ramen/RamenValues.h"
#include "tests/game/GamePicture.h"

namespace brothwick {
namespace {

void DrawValues(Graphics& g) {
  LoadGameData();
  AppData::GetInstance().player_ = std::make_unique<Player>();
  g.SetColor(0xFFF7F3E8);
  g.FillRect(0, 0, 240, 280);
  const auto draw = [&g](int x, int y, const RamenValues& values) {
    DrawRamenDifficulty(g, x, y, 84, values);
    DrawRamenValueBox(g, x, y + 20, values);
  };
  // One object serves for several cells and is changed in between, so each draw has to come before
  // the next change. Otherwise the first cell would show the highest values too.
  RamenRecipe ramen({.modelID_ = 0}, {.modelID_ = 0});
  draw(6, 6, {.ramen = &ramen});
  ramen.param_.fill(RamenRecipe::kMaxParam);
  ramen.itemParam_[ITEM_PARAM_SALE_PRICE] = ramen.itemParam_[ITEM_PARAM_COST_PRICE] = 12000;
  draw(124, 6, {.ramen = &ramen});
  // Without a ramen, and with a value that the window draws.
  const auto drawChange = [&g](ItemParam value, const Rect& cell) {
    if (value != ITEM_PARAM_TASTE) return false;
    g.SetColor(0xFFFF8080);
    g.FillRect(cell.X, cell.Y, cell.Width, cell.Height);
    return true;
  };
  draw(6, 126, {.drawChange = drawChange});
  draw(124, 126, {.ramen = &ramen, .drawChange = drawChange});
}

TEST(RamenValuesTest, LookAsBefore) { CheckGamePicture("ramen_values", DrawValues); }

}  // namespace
}  // namespace brothwick
