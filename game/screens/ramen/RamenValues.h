#pragma once

#include <functional>

#include "game/company/recipes/ShopInfluence.h"
#include "game/data/RamenParams.h"
#include "game/drawing/LibDigits.h"
#include "runtime/compat/Ref.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;
class RamenRecipe;

// Where something happens to a value of a ramen, the window draws it itself: its function gets the
// cell and says whether it has filled it.
using DrawParamChange = std::function<bool(ItemParam value, const Rect& cell)>;

// What sells a ramen, as all windows show it: difficulty, price, taste, charm and cost.
struct RamenValues {
  Ptr<const RamenRecipe> ramen;  // without one there is nothing but what the window draws
  Rivals rivals = Rivals::Ignored;
  int step = 18;  // from a row to the next
  DrawParamChange drawChange = {};
};
void DrawRamenValueBox(Graphics& g, int x, int y, const RamenValues& values);  // 106 wide
// One of its values in the cell that it has there: prices and costs are money.
void DrawRamenValue(Graphics& g, ItemParam param, int value, const Rect& cell,
                    Lib::CommaNumberParts parts = {});
void DrawRamenDifficulty(Graphics& g, int x, int y, int width, const RamenValues& values);

}  // namespace brothwick
