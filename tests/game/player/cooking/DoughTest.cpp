/*
 * Checks how noodles are made: which materials are offered, what values they and the settings add
 * up to, how far the settings go and how the result enters the player's book. A Dough comes from
 * Begin, from Repeat or is filled by hand; Knead gives a result that Make needs, and Make uses up
 * one of each material and returns the recipe, or null when one has run out. The tests steer this
 * through the stock of four materials and the player's state entries.
 */
#include "game/player/cooking/Dough.h"
#include "game/player/cooking/Kneading.h"
#include "tests/game/company/recipes/TestRecipes.h"

namespace brothwick {
namespace {

using Material = data::NoodlesMaterial;
using Values = Dough::Values;

// Two kinds of flour and two brines; there are five of each first one.
class DoughTest : public RecipesTest {
 protected:
  DoughTest() {
    // The doubled numbers towards the end are the values of a material: 10, 20, 75, 16 for the
    // first flour and 2, 8, 4, 2 for the brines.
    data::FillTable(game_.noodlesMaterialList_,
                    {u"0 こな - 5 0 0 0 0 0 0 40 40 15 15 4 2 10 10 2 20 20 2 75 75 2 16 16 0 0",
                     u"1 こめ - 0 0 0 0 0 0 0 40 40 15 15 4 2 30 30 2 5 5 2 90 90 2 1 1 0 0",
                     u"2 しお - 5 0 1 0 0 0 0 40 40 15 15 4 2 2 2 2 8 8 2 4 4 2 2 2 0 2 3 3",
                     u"3 はい - 0 0 1 0 0 0 0 40 40 15 15 4 2 2 2 2 8 8 2 4 4 2 2 2 0 2 3 3"});
    for (const auto& material : game_.noodlesMaterialList_) material->NewGame();
  }

  Material& Get(int row) { return *game_.noodlesMaterialList_[row]; }

  Player& player_ = *game_.player_;
};

TEST_F(DoughTest, OffersWhatIsInStockOrOnSale) {
  using Materials = Vector<Ptr<Material>>;
  EXPECT_EQ(Dough::FindMaterials(Material::TYPE_WHEAT), Materials{&Get(0)});
  // A material without stock stays on offer if it is on sale, as this flour does; the other flour
  // appears once there is one of it.
  Get(0).SetNum(0);
  Get(1).Add(1);
  EXPECT_EQ(Dough::FindMaterials(Material::TYPE_WHEAT), (Materials{&Get(0), &Get(1)}));
  // The list of brines begins with null, the choice to use none.
  EXPECT_EQ(Dough::FindMaterials(Material::TYPE_BRINE), (Materials{nullptr, &Get(2)}));

  Get(2).SetNum(0);
  const Dough dough = Dough::Begin();
  EXPECT_EQ(dough.wheat_, &Get(1)) << "the first one that is there";
  EXPECT_EQ(dough.brine_, nullptr);
}

TEST_F(DoughTest, GivesWhatItsChoicesAddUpTo) {
  struct {
    std::string name;
    bool hasWheat, hasBrine;
    int thick, shape, water;
    // Thickness 2, shape 0 and water 35 change nothing. For "all at once" the first value gets -4
    // for thickness, +6 for the shape and +10 for the water, 10 + 12 = 22. More or less water both
    // lower the third value and raise the fourth. Brine alone ignores the settings.
    Values values;
  } cases[] = {
      {"flour alone", true, false, 2, 0, 35, {10, 20, 75, 16}},
      {"with brine", true, true, 2, 0, 35, {12, 28, 79, 18}},
      {"much water", true, false, 2, 0, 40, {15, 15, 70, 21}},
      {"little water", true, false, 2, 0, 30, {5, 25, 70, 21}},
      {"thin", true, false, 0, 0, 35, {14, 16, 65, 26}},
      {"thick", true, false, 4, 0, 35, {6, 24, 85, 6}},
      {"wavy", true, false, 2, 3, 35, {16, 14, 60, 31}},
      {"all at once", true, false, 4, 3, 45, {22, 8, 60, 31}},
      {"nothing below 0", true, false, 0, 3, 50, {35, 0, 35, 56}},
      {"brine alone", false, true, 4, 3, 45, {2, 8, 4, 2}},
  };
  for (const auto& c : cases) {
    Dough dough;
    if (c.hasWheat) dough.wheat_ = &Get(0);
    if (c.hasBrine) dough.brine_ = &Get(2);
    dough.settings_ = {c.thick, c.shape, c.water};
    EXPECT_EQ(dough.GetValues(), c.values) << c.name;
  }
  Dough dough = Dough::Begin();
  dough.wheat_ = &Get(1);
  dough.settings_[Dough::SETTING_THICK] = THICK_TYPE_EX_THICK;
  // Begin has also chosen the brine. The -15 reaches the first two values only: 30 + 2 - 4 - 15 =
  // 13 and 5 + 8 + 4 - 15 = 2. The third would be 104 and stops at 100, and the fourth would be -7
  // and stops at 0.
  EXPECT_EQ(dough.GetValues(-15), (Values{13, 2, 100, 0}));
}

TEST_F(DoughTest, IsSetAsFarAsTheCompanyKnowsHow) {
  // The entries count steps away from thickness 2 and water 35: two steps down reach 0, and eight
  // up reach 43. With no shape known, that setting is locked.
  player_.state_[STATE_WATER_PLUS] = 8;
  player_.state_[STATE_THICK_MINUS] = 2;
  player_.state_[STATE_SHAPE] = 0;
  const auto [thick, shape, water] = Dough::GetRanges();
  EXPECT_EQ(std::pair(thick.first, thick.last), std::pair(0, 3));
  EXPECT_EQ(std::pair(water.first, water.last), std::pair(30, 43));
  EXPECT_TRUE(shape.IsLocked());
}

TEST_F(DoughTest, BecomesNoodlesInTheBookAtOnce) {
  const Dough dough = Dough::Begin();
  const int points = player_.GetResearchPoint();
  const Kneading kneading = dough.Knead();
  const Ref<NoodlesRecipe> noodles = dough.Make(kneading);
  ASSERT_TRUE(noodles);
  EXPECT_EQ(noodles->wheatIndex_, 0);
  EXPECT_EQ(noodles->brineIndex_, 2);
  // Flour and brine give 10 + 2 and 20 + 8. The sum of the kneading is added to both and may be
  // negative, hence the floor of 0.
  EXPECT_EQ(noodles->params_.flavor, std::max(12 + kneading.GetSum(), 0));
  EXPECT_EQ(noodles->params_.texture, std::max(28 + kneading.GetSum(), 0));
  EXPECT_EQ(player_.noodlesRecipes_, Vector<Ref<NoodlesRecipe>>{noodles});
  EXPECT_EQ(player_.logNoodlesRecipes_.Size(), 1);
  EXPECT_EQ(player_.count_[COUNT_CREATE_NOODLE], 1);
  EXPECT_EQ(player_.GetResearchPoint(), points + kneading.GetSoulPoints());
  EXPECT_EQ(Get(0).GetNum(), 4);
  EXPECT_EQ(Get(2).GetNum(), 4);

  // Everything has to be there before anything is used: the missing brine must not cost any flour.
  Get(2).SetNum(0);
  EXPECT_EQ(dough.Make(kneading), nullptr) << "the brine has been sold";
  EXPECT_EQ(Get(0).GetNum(), 4);
  EXPECT_EQ(player_.noodlesRecipes_.Size(), 1);
}

TEST_F(DoughTest, CanBeRepeatedWithWhatIsLeftAndKnown) {
  Get(1).Add(2);
  player_.state_[STATE_WATER_PLUS] = 8;
  Dough dough;
  dough.wheat_ = &Get(1);
  dough.settings_[Dough::SETTING_WATER] = 43;
  ASSERT_TRUE(dough.Make(dough.Knead()));
  const Dough again = Dough::Repeat();
  EXPECT_EQ(again.wheat_, &Get(1));
  EXPECT_EQ(again.brine_, nullptr) << "it had none";
  EXPECT_EQ(again.settings_, dough.settings_);

  Get(1).SetNum(0);
  // Without extra steps the water goes no higher than 35, so the remembered 43 comes down to that.
  player_.state_[STATE_WATER_PLUS] = 0;
  const Dough other = Dough::Repeat();
  EXPECT_EQ(other.wheat_, &Get(0)) << "that flour has run out";
  EXPECT_EQ(other.settings_[Dough::SETTING_WATER], 35) << "another company knows less";
}

TEST_F(DoughTest, IsRememberedWhileItIsAmongTheBest) {
  for (int i = 0; i < 51; i++) {
    // 7 and 51 have no common divisor, so each flavor from 0 to 50 comes once, in mixed order. The
    // log keeps 50 with the best first, and the one with 0 drops out.
    player_.AddNoodlesRecipeLog({.params_ = {.flavor = i * 7 % 51, .texture = 1}});
  }
  ASSERT_EQ(player_.logNoodlesRecipes_.Size(), 50);
  for (int i = 0; i < 50; i++) EXPECT_EQ(player_.logNoodlesRecipes_[i]->params_.flavor, 50 - i);
}

}  // namespace
}  // namespace brothwick
