/*
 * Draws a ramen in two views, the parts of a soup and a guest's ramen graphs on one 240 by 280
 * canvas, and hands the drawing function to CheckGamePicture under the name "recipes". The recipes
 * are built by hand, but the bowl comes from the tables, so LoadGameData has to run before
 * bowlList_ is used.
 */
#include <gtest/gtest.h>

#include "game/company/recipes/RamenRecipe.h"
#include "game/data/Bowl.h"
#include "game/data/Customer.h"
#include "tests/game/GamePicture.h"
#include "tests/game/data/TestRow.h"

namespace brothwick {
namespace {

RamenRecipe MakeRamen() {
  RamenRecipe ramen({.params_ = {.thickType = THICK_TYPE_THICK}}, {.color_ = {20, 0, 60, 0}});
  ramen.topping_ = {{.id_ = 3, .x_ = 56, .y_ = 10, .flipH_ = true},
                    {.id_ = 1, .x_ = 24, .y_ = 14},
                    {.id_ = 0, .x_ = 42, .y_ = 22, .angle_ = 1}};
  return ramen;
}

void DrawRecipes(Graphics& g) {
  LoadGameData();
  g.SetColor(Graphics::WHITE);
  g.FillRect(0, 0, 240, 280);
  const RamenRecipe ramen = MakeRamen();
  ramen.Draw(g, 54, 80);
  ramen.DrawPlane(g, 160, 80, AppData::GetInstance().bowlList_[1]);

  ramen.soup_.DrawSoup(g, 4, 90);
  SoupRecipe{.color_ = {40, 60, 0, 0}}.DrawSoup(g, 110, 90);
  // The three boxes stand 78 apart, at x = 4, 82 and 160.
  for (int feature = 0; feature < 3; feature++) {
    SoupRecipe::DrawFeatureBox(g, 4 + feature * 78, 144, feature);
  }

  const auto guest = data::MakeRow<data::Customer>(
      u"0 学生 0 0 0 0 0 1 3 800 3 5 3 3 2 0 4 400 0 90 900 腹へった -1 0");
  guest.DrawRamenParamGraph(g, 2, 163);
  guest.DrawRamenParamBox(g, 122, 163, 92);
}

TEST(RecipeDrawTest, LooksAsBefore) { CheckGamePicture("recipes", DrawRecipes); }

}  // namespace
}  // namespace brothwick
