/*
 * Tests how a soup grows in its pot. Add() takes a material from stock, Step() or Run() bring in
 * what it gives, with the bonus of its pairs, and then all that is in the pot boils according to
 * its age. The account tells where each change came from, and Complete() turns the pot into a
 * recipe for the book and the log. The fixture builds its own materials, pairs and boil times, so
 * each number can be reckoned by hand.
 */
#include "game/data/SoupAffinity.h"
#include "game/data/SoupBoilTime.h"
#include "game/player/cooking/SoupPot.h"
#include "tests/game/company/recipes/TestRecipes.h"

namespace brothwick {
namespace {

class SoupPotTest : public RecipesTest {
 protected:
  // The first row of boil times changes nothing. Materials use it unless a test names another row.
  SoupPotTest() { AddBoilTime({0, 0, 0, 0, 0}); }

  void AddBoilTime(const Vector<float>& ratios) {
    auto time = std::make_unique<data::SoupBoilTime>();
    time->time_ = ratios;
    game_.soupBoilTimeList_.AddElement(std::move(time));
  }

  // Each is of a kind of its own, its number.
  data::SoupMaterial& AddMaterial(int value, int boilType = 0) {
    auto material = std::make_unique<data::SoupMaterial>();
    material->id_ = material->secondType_ = game_.soupMaterialList_.Size();
    material->subName_ = u"濃い";
    material->boilType_ = boilType;
    material->firstType_ = data::SoupMaterial::TYPE_MEAT;
    material->colorType_ = COLOR_BROWN;
    material->colorRatio_ = 2;
    material->defParam_ = MakeArray<int>(SOUP_PARAM_END, 2);
    // Both ends of the range are the same, so chance has no part in what it gives.
    material->defParam_[PARAM_PORK] = {value, value};
    game_.soupMaterialList_.AddElement(std::move(material));
    // Each material remembers the others by their number, so all of these lists have to grow with
    // every new one. The stock is filled up again, too: a test that wants less has to set it after
    // its last material.
    for (const auto& each : game_.soupMaterialList_) {
      each->combo_.SetSize(game_.soupMaterialList_.Size());
      each->SetNum(9);
    }
    return *game_.soupMaterialList_.LastElement();
  }

  void AddPair(int material, int other, int64_t percent) {
    auto affinity = std::make_unique<data::SoupAffinity>();
    // The percentage stands in the upper 32 bits, beside another number in the lower ones.
    affinity->addRatio_ = percent << 32 | 100;
    affinity->types_ = {{data::SoupMaterial::TYPE_MEAT, material},
                        {data::SoupMaterial::TYPE_MEAT, other}};
    game_.soupAffinityList_.AddElement(std::move(affinity));
  }

  static int GetPork(const SoupPot& pot) { return pot.GetSoup().param_[PARAM_PORK]; }
  // Runs until everything has arrived and boiled, so that the value is final for this material.
  static int Brew(SoupPot& pot, data::SoupMaterial& material) {
    EXPECT_TRUE(pot.Add(material));
    pot.Run();
    return GetPork(pot);
  }
};

TEST_F(SoupPotTest, PairsRaiseWhatAMaterialGives) {
  struct {
    const char* name;
    int value;
    // Percentages are added up first: twice 25 on 10 gives 5, while cutting each one would give 2
    // + 2 = 4. Seven times 10 on 40 gives 28.
    Vector<int> ratios;
    int given;
  } cases[] = {
      {"no pair", 40, {}, 40},
      {"one", 40, {50}, 60},
      {"a product of floats: 20 x 0.35 is 7", 20, {35}, 27},
      {"ratios are added before they are cut", 10, {25, 25}, 15},
      {"seven", 40, {10, 10, 10, 10, 10, 10, 10}, 68},
      {"a loss grows, too", -40, {35}, -54},
  };
  for (const auto& c : cases) {
    // Pairs name the materials as 0 and 1, so each case has to start with empty lists.
    game_.soupMaterialList_.RemoveAllElements();
    game_.soupAffinityList_.RemoveAllElements();
    data::SoupMaterial &first = AddMaterial(100), &second = AddMaterial(c.value);
    for (const int ratio : c.ratios) AddPair(0, 1, ratio);
    SoupPot pot(4);
    EXPECT_EQ(Brew(pot, first), 100) << c.name;
    EXPECT_EQ(pot.Foresee(second)[PARAM_PORK], c.value) << c.name << ", not known yet";
    EXPECT_EQ(Brew(pot, second), 100 + c.given) << c.name;

    // Whatever is cut while the gain is divided among the pairs, the parts must add up to the
    // whole.
    int told = pot.GetAccount().own[PARAM_PORK];
    for (const SoupPot::Pair& pair : pot.GetAccount().pairs) told += pair.gain[PARAM_PORK];
    EXPECT_EQ(told, c.given) << c.name;
    // A new pot foresees the bonus because the materials remember the pair, not the pot.
    SoupPot next(4);
    Brew(next, first);
    EXPECT_EQ(next.Foresee(second)[PARAM_PORK], c.given) << c.name << ", known by now";
  }
}

TEST_F(SoupPotTest, TheLastPairsBringMostOfIt) {
  struct {
    int value, ratio, pairs;
    // The shares add up to the whole gain: 7 + 53 = 60, which is 40 and twice 25 percent of it.
    Vector<int> shares;
  } cases[] = {{40, 25, 2, {7, 53}}, {1000, 0, 7, {3, 9, 19, 45, 125, 799}}};
  for (const auto& c : cases) {
    game_.soupMaterialList_.RemoveAllElements();
    game_.soupAffinityList_.RemoveAllElements();
    data::SoupMaterial &first = AddMaterial(0), &second = AddMaterial(c.value);
    for (int i = 0; i < c.pairs; i++) AddPair(0, 1, c.ratio);
    SoupPot pot(4);
    Brew(pot, first);
    pot.Add(second);
    Vector<int> shares;
    for (int sum = 0; pot.IsBusy();) {
      pot.Step();
      int now = GetPork(pot);
      // Pieces still on their way are counted with the soup, so a share shows when it is sent off,
      // and its arrival doesn't count again. A step that sends nothing leaves no entry.
      for (const SoupPot::Piece& piece : pot.GetPieces()) now += piece.amount;
      if (now != sum) shares.AddElement(now - sum);
      sum = now;
    }
    EXPECT_EQ(shares, c.shares);
  }
}

TEST_F(SoupPotTest, BoilsEverythingByItsAge) {
  // The ratios are by age, and each is taken from the 100 that the bone gave, not from the soup:
  // +30, -10, 0 and +25 make 130, 120, 120 and 145.
  AddBoilTime({0.3f, -0.1f, 0, 0.25f});
  data::SoupMaterial &bone = AddMaterial(100, 1), &water = AddMaterial(0);
  SoupPot pot(4);
  struct {
    int value;
    data::SoupMaterial::BoilType type;
  } cases[] = {{130, data::SoupMaterial::BOIL_RAISES},
               {120, data::SoupMaterial::BOIL_LOWERS},
               {120, data::SoupMaterial::BOIL_LOWERS},  // nothing happens to it
               {145, data::SoupMaterial::BOIL_RAISES}};
  for (const auto& c : cases) {
    const int before = GetPork(pot);
    EXPECT_EQ(Brew(pot, pot.GetMaterials().IsEmpty() ? bone : water), c.value);
    // At a ratio of 0 the type stays what it was before.
    EXPECT_EQ(pot.GetBoilType(0), c.type);
    EXPECT_EQ(pot.GetAccount().own[PARAM_PORK] + pot.GetBoiled()[PARAM_PORK], c.value - before);
  }
  EXPECT_EQ(pot.GetAccount(0).boiled[PARAM_PORK], 45) << "all that the bone has given";
  EXPECT_EQ(SoupPot::SumUpBoiling(pot.GetMaterials()), (Vector<int>{45, 0, 0, 0}))
      << "told afterwards";
}

// What a material gives arrives before it boils.
TEST_F(SoupPotTest, NoValueLeavesItsLimitsOnTheWay) {
  AddBoilTime({-1, 0});
  struct {
    // Boiling takes back all that the second one gave. 3 - 10 stops at 0 and then gains 10; 9990 +
    // 12 stops at 9999 and then loses 12. Without limits on the way both would end where they
    // began.
    int first, second, end;
  } cases[] = {{3, -10, 10}, {9990, 12, 9987}};
  for (const auto& [first, second, end] : cases) {
    SoupPot pot(4);
    Brew(pot, AddMaterial(first));
    EXPECT_EQ(Brew(pot, AddMaterial(second, 1)), end);
  }
}

TEST_F(SoupPotTest, MaterialsThatMeetAreRemembered) {
  data::SoupMaterial &bone = AddMaterial(1), &leek = AddMaterial(1), &salt = AddMaterial(1);
  AddPair(0, 1, 10);
  const int points = game_.player_->GetResearchPoint();
  SoupPot pot(8);
  Brew(pot, bone);
  Brew(pot, bone);
  Brew(pot, salt);
  // Both sides remember that they have met, even if nothing came of it. That alone brings no
  // points.
  EXPECT_EQ(bone.combo_[2], data::SoupMaterial::COMBO_CHECK);
  EXPECT_EQ(salt.combo_[0], data::SoupMaterial::COMBO_CHECK);
  EXPECT_EQ(game_.player_->GetResearchPoint(), points);
  Brew(pot, leek);
  EXPECT_EQ(bone.combo_[1], data::SoupMaterial::COMBO_OK);
  EXPECT_EQ(leek.combo_[0], data::SoupMaterial::COMBO_OK);
  // The leek meets three materials in the pot, the salt among them, but only the bones bring
  // points.
  EXPECT_EQ(pot.GetAccount().discoveries.Size(), 3);
  EXPECT_EQ(game_.player_->GetResearchPoint(), points + 4) << "two bones, two points for each";
  Brew(pot, leek);
  EXPECT_TRUE(pot.GetAccount().discoveries.IsEmpty());
  EXPECT_EQ(game_.player_->GetResearchPoint(), points + 4);
}

TEST_F(SoupPotTest, TakesOnlyWhatThereIsAndWhatFits) {
  data::SoupMaterial& bone = AddMaterial(10);
  bone.SetNum(2);
  SoupPot pot(4), small(1);
  EXPECT_TRUE(small.Add(bone));
  EXPECT_FALSE(small.Add(bone));
  // A full pot refuses the bone without taking it from stock, so one is left for the other pot.
  EXPECT_EQ(bone.GetNum(), 1);
  EXPECT_TRUE(pot.Add(bone));
  EXPECT_FALSE(pot.Add(bone));
  EXPECT_EQ(pot.GetMaterials().Size(), 1);
}

TEST_F(SoupPotTest, AFinishedSoupStandsInTheBookAndInTheLog) {
  Player& player = *game_.player_;
  SoupPot pot(3);
  pot.Add(AddMaterial(40));  // still on its way into the soup
  const Ref<SoupRecipe> soup = pot.Complete();
  EXPECT_EQ(soup->param_[PARAM_PORK], 40);
  // Places that were left empty are filled up with -1.
  EXPECT_EQ(soup->materials_, (Vector<int>{0, -1, -1}));
  EXPECT_EQ(soup->color_, (std::array{85, 0, 15, 0}));
  EXPECT_EQ(player.count_[COUNT_CREATE_SOUP], 1);
  EXPECT_EQ(player.soupRecipe_, Vector{soup});
  ASSERT_EQ(player.logSoupRecipe_.Size(), 1);
  EXPECT_NE(player.logSoupRecipe_[0], soup) << "a copy: it outlives the soup";
  EXPECT_EQ(player.logSoupRecipe_[0]->GetName(), soup->GetName());
}

TEST_F(SoupPotTest, TheLogKeepsTheBestFifty) {
  Player& player = *game_.player_;
  // 7 and 60 have no common factor, so each score from 0 to 59 comes once, in mixed order. The log
  // has to sort them, best first, and drop 0 to 9.
  for (int i = 0; i < 60; i++) player.AddSoupRecipeLog({.param_ = {i * 7 % 60}});
  ASSERT_EQ(player.logSoupRecipe_.Size(), 50);
  for (int i = 0; i < 50; i++) EXPECT_EQ(player.logSoupRecipe_[i]->GetScore(), 59 - i);
}

}  // namespace
}  // namespace brothwick
