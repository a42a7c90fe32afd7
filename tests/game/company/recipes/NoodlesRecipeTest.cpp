/*
 * Checks the names and prices of noodles. A name is put together from words for thickness, water
 * and shape, and passes through a translation table that may reorder them. Prices are added up
 * from the materials that a recipe points to by index.
 */
#include "framework/text/Language.h"
#include "framework/text/TranslationTable.h"
#include "game/company/recipes/NoodlesRecipe.h"
#include "game/data/NoodlesMaterial.h"
#include "runtime/config/Config.h"
#include "tests/game/company/recipes/TestRecipes.h"

namespace brothwick {
namespace {

class NoodlesRecipeTest : public RecipesTest {};

TEST_F(NoodlesRecipeTest, AreNamedAfterTheirForm) {
  struct {
    int thick, water, shape;
    StringView name;
  } cases[] = {
      {2, 35, 0, u"ｽﾄﾚｰﾄ麺"},
      {1, 36, 1, u"細弱ｳｪｰﾌﾞ麺"},
      {4, 20, 2, u"極太ﾊﾘｶﾞﾈちぢれ麺"},
      {3, 50, 3, u"太ﾓｯﾁﾘ強ｳｪｰﾌﾞ麺"},
  };
  for (const auto& c : cases) {
    const NoodlesRecipe noodles = {
        .params_ = {.waterRatio = c.water, .thickType = c.thick, .shapeType = c.shape}};
    EXPECT_EQ(noodles.GetName(), c.name);
  }
  // Noodles with a model are named as packets, whatever their form.
  EXPECT_EQ(NoodlesRecipe{.modelID_ = 0}.GetName(), u"袋めん");

  Config::LANGUAGE = Language::ENGLISH;
  TranslationTable texts;
  texts.Add(u"細", u"thin");
  texts.Add(u"ちぢれ", u"curly");
  texts.Add(u"<0><1><2>麺", u"Noodles <1> <2> <0>");
  Language::SetTranslateTable(std::move(texts), {});
  const NoodlesRecipe curly = {.params_ = {.thickType = 1, .shapeType = 2}};
  // The water has no word here, so <1> is empty and its space must go too.
  EXPECT_EQ(curly.GetName(), u"Noodles curly thin") << "in its own order, without gaps";
}

TEST_F(NoodlesRecipeTest, CostWhatIsInThem) {
  constexpr StringView kLine = u"0 粉 - 0 0 0 0 0 0 0 40 40 15 15 4 2 0 0 2 0 0 2 0 0 2 0 0 0 0";
  data::FillTable(game_.noodlesMaterialList_, {kLine, kLine});
  EXPECT_EQ(NoodlesRecipe().GetSalePrice(), 0);
  EXPECT_EQ((NoodlesRecipe{.wheatIndex_ = 0}.GetSalePrice()), 40);
  // Wheat and brine point to equal rows, and each adds its 15 to the cost.
  EXPECT_EQ((NoodlesRecipe{.wheatIndex_ = 0, .brineIndex_ = 1}.GetCostPrice()), 30);
  EXPECT_EQ((NoodlesRecipe{.modelID_ = 0}.GetCostPrice()), 40);
}

}  // namespace
}  // namespace brothwick
