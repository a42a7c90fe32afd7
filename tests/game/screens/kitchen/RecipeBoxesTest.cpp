/*
 * Draws the small boxes and icons of the recipe screens side by side on one plain canvas and
 * compares the result with the earlier picture. Positions are fixed by hand or stepped in loops,
 * so a new box needs a free place.
 */
#include "game/company/recipes/SoupRecipe.h"
#include "game/screens/kitchen/RecipeBoxes.h"
#include "tests/game/GamePicture.h"

namespace brothwick {
namespace {

void DrawBoxes(Graphics& g) {
  LoadGameData();
  g.SetColor(0xFFF7F3E8);
  g.FillRect(0, 0, 240, 280);
  const NoodlesParams noodles{
      .flavor = 57, .texture = 8, .waterRatio = 48, .thickType = 4, .shapeType = 3};
  const SoupRecipe soup{.param_ = {42, 9999, 130, 18, 0, 187, 551, 96}, .color_ = {20, 0, 60, 0}};
  DrawNoodlesPicture(g, {6, 6, 73, 52}, noodles);
  DrawBoilTime(g, 0, 42, noodles);
  DrawSoupPicture(g, {100, 6, 84, 42}, soup);
  DrawPriceBox(g, 6, 66, 1234, 567);
  DrawPriceBox(g, 120, 66, 0, 12345, 20);
  for (int i = 0; i < 3; i++) DrawRecipeIcon(g, 6 + 20 * i, 112, static_cast<RecipeKind>(i));
  for (int i = 0; i < 2; i++) DrawRecipeIcon(g, 70 + 20 * i, 112, static_cast<RecipeKind>(i), true);
  // No match at all is a case of its own, apart from a match of 0.
  DrawMatch(g, {120, 119}, std::nullopt);
  for (int match = 0; match < 4; match++) DrawMatch(g, {140 + 20 * match, 119}, match);
  // The increment also moves i on: x grows by the width of the cell just drawn and a gap of 2.
  for (int i = 0, x = 8; i < CELL_END; x += kNoodlesCells[i++] + 2) {
    DrawNoodlesCell(g, {x, 134, kNoodlesCells[i], 31}, static_cast<NoodlesCell>(i), noodles);
  }
  for (int i = 0; i < SOUP_PARAM_END; i++) {
    const auto param = static_cast<SoupParam>(i);
    // Four to a row: parameter 5 lands at x 10 + 1 * 50 = 60 and y 172 + 1 * 30 = 202.
    DrawSoupCell(g, 10 + i % 4 * 50, 172 + i / 4 * 30, param, soup.param_[i],
                 static_cast<StateBack>(i % 4));
  }
}

TEST(RecipeBoxesTest, LookAsBefore) { CheckGamePicture("recipe_boxes", DrawBoxes); }

}  // namespace
}  // namespace brothwick
