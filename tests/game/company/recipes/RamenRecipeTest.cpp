/*
 * Checks what a ramen is worth, what it is called, and that it survives saving, loading and
 * copying. Its values come from noodles, soup, toppings with their combinations and skills, items
 * and finishing effects, and a parent shop may raise them further. The fixture's toppings 0, 1 and
 * 2 add 10, 20 and 40 of depth, which many of the expected numbers rest on. The game's tables are
 * shared by all recipes of a test, so stock and upgrades are changed there and not in the recipe.
 */
#include "framework/io/SaveArchive.h"
#include "framework/io/SaveVersion.h"
#include "framework/text/Language.h"
#include "framework/text/TranslationTable.h"
#include "game/company/recipes/RamenRecipe.h"
#include "game/data/RankWords.h"
#include "runtime/compat/Numbers.h"
#include "runtime/config/Config.h"
#include "tests/game/company/recipes/TestRecipes.h"

namespace brothwick {
namespace {

using data::ClerkSkill;

// Everything that its clerks can do is worth the same.
struct TestShop : ShopInfluence {
  int GetClerkSkillValue(ClerkSkill::Type) const override { return skill; }
  bool IsBowlFor(RamenParam param) const override { return param == bowl; }
  int GetRivalGuard() const override { return guard; }

  // Parameters count from 0, so a bowl of -1 fits none until a test chooses one.
  int skill = 0, bowl = -1, guard = 0;
};

class RamenRecipeTest : public RecipesTest {};

TEST_F(RamenRecipeTest, IsWorthWhatIsInItAndWhatTheShopMakesOfIt) {
  RamenRecipe ramen = MakeRamen({90, 60, 30, 20});
  ramen.AddTopping({.id_ = 0});
  EXPECT_EQ(ramen.GetParam(PARAM_DEPTH), 100);
  // Taste is the mean of depth and volume, (100 + 30) / 2, and charm that of the other two, (60 +
  // 20) / 2.
  EXPECT_EQ(ramen.GetTaste(), 65);
  EXPECT_EQ(ramen.GetCharm(), 40);
  EXPECT_EQ(ramen.GetDifficult(), 31) << "the topping adds 10";
  game_.customList_[data::Custom::TYPE_DIFFICULT_DOWN]->exeNum_ = 10;
  EXPECT_EQ(ramen.GetDifficult(), 26) << "with upgrades";
  EXPECT_EQ(ramen.GetSalePrice(), 410);
  EXPECT_EQ(ramen.GetCostPrice(), 110);
  EXPECT_EQ(ramen.GetItemParamRank(ITEM_PARAM_SALE_PRICE), 0);
  EXPECT_EQ(ramen.GetTotalParamRank(), 1);

  TestShop shop;
  shop.skill = 10;
  shop.bowl = PARAM_DEPTH;
  ramen.SetParent(&shop);
  // The clerks' skill lifts volume from 30 to 33; depth, which also has the fitting bowl, goes
  // from 100 to 130.
  EXPECT_EQ(ramen.GetParam(PARAM_DEPTH, Rivals::Ignored), 130);
  EXPECT_EQ(ramen.GetParam(PARAM_VOLUME, Rivals::Ignored), 33);
  EXPECT_EQ(ramen.GetSalePrice(), 360 + 9);
}

TEST_F(RamenRecipeTest, ItemsAndFinishingSkillsCountInFull) {
  RamenRecipe ramen = MakeRamen({0, 0, 0, 0});
  EXPECT_EQ(ramen.GetDifficult(), 10);
  ramen.itemParam_ = {90, -500, 7, 8, -500, 1, 2, 3, -4};
  // Large deductions and bonuses run into bounds: a parameter stops at 0, either price at 10 and
  // difficulty at 50.
  EXPECT_EQ(ramen.GetParam(PARAM_CHARISMA), 0);
  EXPECT_EQ(ramen.GetTaste(), 9);
  EXPECT_EQ(ramen.GetDifficult(), 50);
  EXPECT_EQ(ramen.GetSalePrice(), 10);
  EXPECT_EQ(ramen.GetCostPrice(), 10);
  ramen.itemParam_ = {};
  ramen.finishEffect_ = {0, 0, 0, 0, 0, 0, 50, 20, 5, 6, 30};
  // The effect's 5 is added to the finished taste; as a parameter it would be halved by the mean.
  EXPECT_EQ(ramen.GetTaste(), 5);
  EXPECT_EQ(ramen.GetCharm(), 6);
  EXPECT_EQ(ramen.GetSalePrice(), 430);
  EXPECT_EQ(ramen.GetCostPrice(), 70);
}

TEST_F(RamenRecipeTest, AShopKeepsOffPartOfWhatRivalsTake) {
  TestShop shop;
  EXPECT_EQ(shop.GetRivalEffect(50), 50);
  shop.guard = 25;
  // A guard of 25 leaves 37.5 of 50, which counts as 38. One above 100 leaves 0 and doesn't turn
  // the loss into a gain.
  EXPECT_EQ(shop.GetRivalEffect(50), 38);
  shop.guard = 120;
  EXPECT_EQ(shop.GetRivalEffect(50), 0);
}

TEST_F(RamenRecipeTest, RanksBeginWithTheirBounds) {
  // The ratio is the way to the next rank in percent, rounded down: 29 of 30 gives 96, and 725
  // lies halfway from 650 to 800. A bound itself belongs to the higher rank and starts at 0,
  // except that the last rank has none above it and stays at 100.
  struct {
    int value, rank, nextRatio;
  } cases[] = {{0, 0, 0},   {29, 0, 96},  {30, 1, 0},    {55, 1, 50},   {649, 6, 99},
               {650, 7, 0}, {725, 7, 50}, {800, 8, 100}, {9999, 8, 100}};
  for (const auto& c : cases) {
    EXPECT_EQ(RamenRecipe::GetParamRank(c.value), c.rank) << c.value;
    EXPECT_EQ(RamenRecipe::GetNextParamRankRatio(c.value), c.nextRatio) << c.value;
  }
  EXPECT_EQ(RamenRecipe::GetParamRank(4499, RamenRecipe::MONEY_SCALE), 7);
  EXPECT_EQ(RamenRecipe::GetParamRank(4500, RamenRecipe::MONEY_SCALE), 8);
}

TEST_F(RamenRecipeTest, TheLaboratoryLikesWhatSellsWell) {
  struct {
    int sold, points, evaluation;
  } cases[] = {{10, 1, 0}, {20, 2, 1}, {2500, 250, 2}, {5000, 500, 3}};
  RamenRecipe ramen = MakeRamen({0, 0, 0, 0});
  for (const auto& c : cases) {
    ramen.buyCount_ = c.sold;
    EXPECT_EQ(ramen.GetAnalysPoint(RamenRecipe::ANALYSIS_POINT), c.points);
    EXPECT_EQ(ramen.GetAnalysPointEvaluation(RamenRecipe::ANALYSIS_POINT), c.evaluation) << c.sold;
  }
  // The recipe still has 5000 sold. 1000 of experience rates just 1, where 500 points rated 3, so
  // the two kinds have bounds of their own.
  EXPECT_EQ(ramen.GetAnalysPoint(RamenRecipe::ANALYSIS_EXP), 1000);
  EXPECT_EQ(ramen.GetAnalysPointEvaluation(RamenRecipe::ANALYSIS_EXP), 1);
}

TEST_F(RamenRecipeTest, ToppingsBringCombinationsAndSkills) {
  data::FillTable(game_.toppingComboList_, {u"0 仲良し 1 2 2 0 -1 2 1 -1 4 10 0 0 1"});
  data::FillTable(game_.ramenSkillList_,
                  {u"0 ない 0 1 0 0 0 99 ない", u"1 味 1 1 5 0 0 2 味", u"2 技 1 1 5 0 0 2 味",
                   u"3 塩 1 0 9 0 3 0 味", u"4 醤油 1 0 9 0 0 0 味"});
  RamenRecipe ramen = MakeRamen({0, 0, 0, 0});
  ramen.AddTopping({.id_ = 0, .y_ = 9});
  // Skills are looked up as soon as a topping is added; the combination effect is asked for below.
  EXPECT_EQ(ramen.toppingSkill_, (Vector<int>{4}));
  ramen.AddTopping({.id_ = 1, .y_ = 3});
  ramen.UpdateToppingComboEffect();
  EXPECT_EQ(ramen.topping_[0].id_, 1) << "it lies further back";
  EXPECT_EQ(ramen.topping_[0].combo_, (Vector<int>{0}));
  // The row's 10 and 1 arrive doubled.
  EXPECT_EQ(ramen.toppingComboEffect_, (std::array{20, 0, 0, 2}));
  // Rows 1 and 2 ask for the same and give the same, yet just the first of them joins.
  EXPECT_EQ(ramen.toppingSkill_, (Vector<int>{4, 1}));
  // Depth is 10 + 20 from the toppings and 20 from the combination, which makes a taste of 25;
  // skill 1 adds its 5.
  EXPECT_EQ(ramen.GetTaste(), 25 + 5);

  game_.toppingList_[1]->SetNum(99);
  // Index 0 is now topping 1, whose stock is full, so it can't go back unless the caller accepts
  // its loss. Index 2 is past the end.
  EXPECT_FALSE(ramen.RemoveTopping(0));
  EXPECT_FALSE(ramen.RemoveTopping(2));
  EXPECT_TRUE(ramen.RemoveTopping(0, RamenRecipe::FullStock::Loses));
  EXPECT_EQ(game_.toppingList_[1]->GetNum(), 99);
  // Removing a topping renews the effect without a call from here.
  EXPECT_EQ(ramen.toppingComboEffect_, (std::array{0, 0, 0, 0}));
  EXPECT_TRUE(ramen.RemoveTopping(0));
  EXPECT_EQ(game_.toppingList_[0]->GetNum(), 1);
}

class RamenNameTest : public RamenRecipeTest {
 protected:
  RamenNameTest() {
    for (const StringView param : {u"深", u"香", u"多", u"光"}) {
      String line = u"0 9";
      // The words carry the parameter's sign and the rank, as in 深0 to 深8, so a test can read both
      // out of a name.
      for (int rank = 0; rank < 9; rank++) line += u"|" + String(param) + JInteger::ToString(rank);
      game_.ramenNameList_.AddElement(
          std::make_unique<data::RamenName>(data::MakeRow<data::RamenName>(line)));
    }
  }
};

TEST_F(RamenNameTest, TellsTwoParametersAndTheSoup) {
  RamenRecipe ramen = MakeRamen({30, 900, 0, 100});
  int mostly = 0;
  for (int i = 0; i < 400; i++) {
    ramen.DecideName();
    const String name = ramen.GetName();
    // Two words of two characters each, then six for the soup and the ramen.
    ASSERT_EQ(name.size(), 4 + 6) << ToUtf8(name);
    EXPECT_NE(name[0], name[2]);
    EXPECT_TRUE(name.ends_with(u"醤油ﾗｰﾒﾝ"));
    mostly += name.find(u"香8") != String::npos;
  }
  // Two of four parameters drawn evenly would show this one in about half of the names.
  EXPECT_GT(mostly, 200) << "its strongest side";
}

TEST_F(RamenNameTest, IsReadInEveryLanguageUntilThePlayerGivesAnother) {
  RamenRecipe cooked = MakeRamen({900, 0, 0, 0});
  // Pairs of parameter and rank are saved in place of finished text, so a loaded ramen can be
  // named in a language chosen later.
  cooked.nameWords_ = {{PARAM_DEPTH, 8}, {PARAM_VOLUME, 0}};
  EXPECT_EQ(cooked.GetName(), u"深8多0醤油ﾗｰﾒﾝ");
  ByteArrayOutputStream out;
  SaveArchive saved(out);
  cooked.Fields(saved);
  const ByteArray bytes = std::move(out).ToByteArray();
  ByteArrayInputStream in(bytes.Span());
  LoadArchive archive(in, kSaveVersion);
  RamenRecipe ramen;
  ramen.Fields(archive);

  Config::LANGUAGE = Language::ENGLISH;
  TranslationTable texts;
  texts.Add(u"深8", u"profond");
  texts.Add(u"多0", u"minuscule");
  texts.Add(u"醤油", u"soja");
  texts.Add(u"<0><1><2>ﾗｰﾒﾝ", u"Ramen <2> <1> <0>");
  Language::SetTranslateTable(std::move(texts), {});
  EXPECT_EQ(ramen.GetName(), u"Ramen soja minuscule profond");
  ramen.name_ = u"Chez moi";
  EXPECT_EQ(ramen.GetCopy().GetName(), u"Chez moi");
}

TEST_F(RamenRecipeTest, KeepsBooksOfAYear) {
  RamenRecipe ramen = MakeRamen({0, 0, 0, 0});
  ramen.AddTopping({.id_ = 2});
  ramen.AddMonthlyReport();
  ramen.AddMonthlyReport();
  EXPECT_EQ(game_.toppingList_[2]->monthlyBuyCount_, 2);
  ramen.ResetMonthlyReport(12);
  // Two bowls at 440 and 140 each. Months count from 1, so the twelfth lies at index 11.
  EXPECT_EQ(ramen.oldMonthly_[11].salePrice, 880);
  EXPECT_EQ(ramen.oldMonthly_[11].costPrice, 280);
  EXPECT_EQ(ramen.monthly_.buyCount, 0);
  ramen.ResetMonthlyReport(-1);
  EXPECT_EQ(ramen.oldMonthly_[11].buyCount, 0);
}

TEST_F(RamenRecipeTest, ALoadedOneIsTheSame) {
  data::FillTable(game_.toppingComboList_, {u"0 仲良し 1 2 2 0 -1 2 1 -1 4 10 0 0 0"});
  RamenRecipe ramen = MakeRamen({10, 20, 30, 40});
  for (const int topping : {0, 1, 2}) ramen.AddTopping({.id_ = topping, .x_ = 5, .flipH_ = true});
  ramen.UpdateToppingComboEffect();
  ramen.AddMonthlyReport();
  ramen.ResetMonthlyReport(3);
  ramen.itemParam_[ITEM_PARAM_DEPTH] = 7;
  ramen.finishEffect_[8] = 9;
  // Fields both writes and reads, depending on the archive, so it needs a recipe that can be
  // changed.
  const auto save = [](RamenRecipe& recipe) {
    ByteArrayOutputStream out;
    SaveArchive archive(out);
    recipe.Fields(archive);
    return out.ToByteArray();
  };
  const ByteArray saved = save(ramen);

  TestShop shop;
  RamenRecipe loaded;
  ByteArrayInputStream in(saved.Span());
  LoadArchive archive(in, kSaveVersion);
  loaded.Fields(archive);
  // Links the recipe and its soup to the shop, which the archive doesn't do.
  loaded.LoadFinal(&shop);
  // Comparing the bytes covers each saved field without naming it.
  EXPECT_EQ(save(loaded), saved);
  // Its own 10, 10 + 20 + 40 from the toppings, 20 from the combination and 7 from the item.
  EXPECT_EQ(loaded.GetParam(PARAM_DEPTH, Rivals::Ignored), 10 + 70 + 20 + 7);
  EXPECT_EQ(loaded.soup_.parent_, Ptr<const ShopInfluence>(&shop));

  const RamenRecipe copy = loaded.GetCopy();
  // A copy keeps toppings, items and finishing effects, but not the combination's 20, the shop or
  // the old books.
  EXPECT_EQ(copy.GetParam(PARAM_DEPTH), 10 + 70 + 7);
  EXPECT_EQ(copy.finishEffect_, ramen.finishEffect_);
  EXPECT_FALSE(copy.parent_ || copy.soup_.parent_);
  EXPECT_EQ(copy.oldMonthly_[2].buyCount, 0);
}

}  // namespace
}  // namespace brothwick
