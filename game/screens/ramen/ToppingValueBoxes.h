#pragma once

#include "game/player/cooking/ToppingPlacement.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class FlyingAmounts;
class Graphics;

// What a topping gives to a ramen, and what the ramen is worth with it. Right after it was placed
// the two change places in every cell: the gain rolls out and the value rolls in.
struct ToppingChange {
  static constexpr int kRolled = 16;

  Ptr<const RamenRecipe> ramen;  // without one there are gains alone
  ToppingValues before{};        // of the ramen: what has risen since then is blue
  ToppingValues gains{};
  ToppingValues rolled{};  // how far each value has come in, up to kRolled
};

// Difficulty, price, taste, charm and cost; 106 wide and 82 high.
void DrawToppingMainValues(Graphics& g, Point corner, const ToppingChange& change);
// The four parameters, 63 wide. Sums that have flown there stand on their names.
void DrawToppingParams(Graphics& g, Point corner, int step, const ToppingChange& change,
                       Ptr<const FlyingAmounts> sums = {});
// Points for the twelve types of ramen skills, in two columns. The cells of those that the ramen
// has are lit.
void DrawToppingSkills(Graphics& g, Point corner, Size cell, const ToppingChange& change,
                       bool isLit = false);
Point GetToppingSkillPlace(Point corner, Size cell, int type);

}  // namespace brothwick
