/*
 * Checks how a soup gets its name, base, price, ranks, colours and records from what is put into
 * it. The fixture adds three materials to the tables that RecipesTest fills, and the tests refer
 * to them by their row: 0 and 1 are pork, 2 is seafood. Rows that do not exist, such as -1 and 99,
 * are mixed in on purpose and must count for nothing.
 */
#include "game/company/recipes/SoupRecipe.h"
#include "game/data/SoupMaterial.h"
#include "tests/game/company/recipes/TestRecipes.h"

namespace brothwick {
namespace {

class SoupRecipeTest : public RecipesTest {
 protected:
  SoupRecipeTest() {
    AddMaterial(u"骨太", PARAM_PORK, 30);
    AddMaterial(u"濃い", PARAM_PORK, 50);
    AddMaterial(u"海の", PARAM_SEA_FOOD, 90);
  }

  void AddMaterial(StringView word, SoupParam param, int value) {
    auto material = std::make_unique<data::SoupMaterial>();
    // The size before the element is added becomes its id, so id and row agree as long as the list
    // was empty: 0, 1 and 2.
    material->id_ = game_.soupMaterialList_.Size();
    material->subName_ = word;
    material->salePriceDef_ = value;
    material->costPriceDef_ = 10;
    material->defParam_ = MakeArray<int>(SOUP_PARAM_END, 2);
    material->defParam_[param] = {value, value};
    game_.soupMaterialList_.AddElement(std::move(material));
  }
};

TEST_F(SoupRecipeTest, IsNamedAfterItsBaseAndAnotherMaterial) {
  // A name may be picked from several good ones, so each case lists what is acceptable. With pork
  // as the base, the first case has to begin with row 1, worth 50, and not with row 0, worth 30.
  struct {
    const char* name;
    Vector<int> materials;
    Vector<String> names;
  } cases[] = {
      {"the strongest first", {2, 0, -1, 1, 1}, {u"濃い骨太ｽｰﾌﾟ", u"濃い海のｽｰﾌﾟ"}},
      {"one material", {0, 0, 99}, {u"骨太ｽｰﾌﾟ"}},
      {"none for the base", {2, -1}, {u"海のｽｰﾌﾟ"}},
  };
  for (const auto& c : cases) {
    SoupRecipe soup = {.materials_ = c.materials};
    soup.param_[PARAM_PORK] = 9;
    soup.DecideName();
    EXPECT_TRUE(c.names.Contains(soup.GetName())) << c.name << ": " << ToUtf8(soup.GetName());
  }
}

TEST_F(SoupRecipeTest, HasNoBaseBeforeItTastesOfOne) {
  SoupRecipe soup;
  soup.AddParam(PARAM_SEA_FOOD, 90);
  EXPECT_EQ(soup.FindBase(), std::nullopt);
  soup.AddParam(PARAM_SALT, 1);
  EXPECT_EQ(soup.FindBase(), PARAM_SALT);
}

TEST_F(SoupRecipeTest, CostsWhatIsInIt) {
  // Sale is 30 + 30 + 90 = 150 and cost is 3 times 10, since a material used twice is paid twice.
  // A soup with a modelID_ takes both prices from its row in instantSoupList_ instead.
  const SoupRecipe soup = {.materials_ = {0, 0, -1, 2, 99}};
  EXPECT_EQ(soup.GetSalePrice(), 150);
  EXPECT_EQ(soup.GetCostPrice(), 30);
  const SoupRecipe bought = {.modelID_ = 0};
  EXPECT_EQ(bought.GetSalePrice(), 250);
  EXPECT_EQ(bought.GetCostPrice(), 60);
}

TEST_F(SoupRecipeTest, RanksEndWithTheirBounds) {
  // The upper bound belongs to the rank: 50 is still rank 0 and 51 is rank 1. From 501 on the rank
  // stays at 8.
  for (const auto& [value, rank] :
       {std::pair{0, 0}, {50, 0}, {51, 1}, {80, 1}, {500, 7}, {501, 8}, {601, 8}}) {
    EXPECT_EQ(SoupRecipe::GetParamRank(value), rank) << value;
  }
}

TEST_F(SoupRecipeTest, AColourFadesTheOthers) {
  data::SoupMaterial chili;
  chili.colorType_ = COLOR_RED;
  chili.colorRatio_ = 3;
  SoupRecipe soup;
  EXPECT_EQ(soup.GetSoupColor(), (std::array{COLOR_RED, COLOR_NONE}));
  EXPECT_EQ(soup.GetLayers(), (Vector<SoupColor>{COLOR_NONE}));
  soup.AddColor(chili);
  EXPECT_EQ(soup.color_, (std::array{60, 40, 0, 0}));
  EXPECT_EQ(soup.GetLayers(), (Vector<SoupColor>{COLOR_RED, COLOR_NONE}));
  soup.color_ = {30, 30, 0, 0};
  EXPECT_EQ(soup.GetSoupColor(), (std::array{COLOR_NONE, COLOR_RED}));
}

TEST_F(SoupRecipeTest, OnlyBrewedOnesSetRecords) {
  SoupRecipe soup;
  soup.AddParam(PARAM_DARK, 12'000);
  soup.AddParam(PARAM_SALT, -5);
  EXPECT_EQ(soup.GetScore(), SoupRecipe::kMaxParam);
  const SoupParams& records = game_.player_->newRecordParam_.soup;
  soup.modelID_ = 0;
  soup.UpdateNewRecord();
  EXPECT_EQ(records[PARAM_DARK], 0);
  soup.modelID_ = -1;
  // The bought soup goes first, while the record is still 0; in the other order its check could
  // not tell a skipped update from an old record.
  soup.UpdateNewRecord();
  EXPECT_EQ(records[PARAM_DARK], SoupRecipe::kMaxParam);
}

}  // namespace
}  // namespace brothwick
