/*
 * Checks how a soup ingredient grows with experience, what upgrades and boiling make of it, how it
 * is saved and what it goes well with. The tests share the tables in AppData, which outlive a
 * single test, so the fixture sets the upgrades and the ingredients anew each time. Tests that
 * need other tables fill them before they ask the ingredient.
 */
#include <gtest/gtest.h>
#include <limits>

#include "game/data/NoodlesMaterial.h"
#include "game/data/SoupAffinity.h"
#include "game/data/SoupBoilTime.h"
#include "game/data/SoupMaterial.h"
#include "tests/game/data/TestTables.h"

namespace brothwick::data {
namespace {

// Meat of kind 2: soy sauce 10 to 30, miso 0, pork bone 7; sold for 40 to 60, costs 12 to 20.
constexpr StringView kBone =
    u"0 とんこつ 濃い 0 0 80 40 60 12 20 4 0 0 0 0 3 2 2 2 3 2 10 30 2 0 0 "
    u"2 7 7 白い";

class SoupMaterialTest : public ::testing::Test {
 protected:
  SoupMaterialTest() {
    SetUpgrades(0, 0, 0, 0);
    FillTable(AppData::GetInstance().soupMaterialList_, {kBone, kBone});
  }
  // This member is made before the body of the constructor runs, so its NewGame can't count on the
  // two rows that are filled in there.
  SoupMaterial bone_ = MakeRow<SoupMaterial>(kBone);
};

TEST_F(SoupMaterialTest, GrowsStepByStepAndJumpsToItsBestAtTheEnd) {
  // Level 1 gives 10 and each level adds a tenth of the span of 20, so level 9 has 26. The last
  // level goes straight to 30.
  for (const int value : {10, 12, 14, 16, 18, 20, 22, 24, 26, 30}) {
    EXPECT_EQ(bone_.GetParam(0), value) << bone_.lv_;
    bone_.lv_++;
  }
}

TEST_F(SoupMaterialTest, RisesALevelWithExactlyEnoughExperience) {
  EXPECT_EQ(bone_.AddExp(51), 0);
  EXPECT_EQ(bone_.AddExp(1), 1);
  EXPECT_EQ(bone_.AddExp(63), 0);
  // Level 2 begins at 52 and level 3 at 178. With 115 collected, 63 of the 126 between them are
  // done, which is 50 percent.
  EXPECT_EQ(bone_.GetNextExpRatio(), 50);
  EXPECT_EQ(bone_.GetNextExp(), 63);
  struct {
    int lv;
    int64_t exp;
  } curve[] = {{1, 0},      {2, 52},     {10, 1060},   {30, 3580},  {31, 3844},
               {50, 10000}, {51, 30000}, {90, 810000}, {91, 828100}};
  // The listed points rise by 126 a level from 2 to 30, are 4 × lv² at 31 and 50, rise by 20000 a
  // level from 51 to 90, and are 100 × lv² at 90 and 91.
  for (const auto& c : curve) EXPECT_EQ(bone_.GetLvExp(c.lv), c.exp) << c.lv;
}

TEST_F(SoupMaterialTest, ALargeGainPassesTheLastLevelUntilTheNextOne) {
  // Level 35 begins at 4900 and level 36 at 5184, so 5000 leads from level 1 to 35, past the last
  // level 10. The value stays at 30 meanwhile, and the next gain sets level and experience back to
  // those of level 10.
  EXPECT_EQ(bone_.AddExp(5000), 34);
  EXPECT_EQ(bone_.GetParam(0), 30);
  EXPECT_EQ(bone_.AddExp(1), 0);
  EXPECT_EQ(bone_.lv_, 10);
  EXPECT_EQ(bone_.exp_, 1060);

  bone_.lv_ = 1;
  bone_.exp_ = std::numeric_limits<int64_t>::max() - 1;  // as a damaged save may have it
  // The sum is just the greatest int64_t, so the search for the level has to end without a level
  // that needs more.
  EXPECT_GT(bone_.AddExp(1), 0);
  EXPECT_TRUE(bone_.IsLvMax());
}

TEST_F(SoupMaterialTest, UpgradesImproveOnlyWhatIsThere) {
  SetUpgrades(5, 0, 3, 9);
  EXPECT_EQ(bone_.GetParam(0), 15);
  // A taste of 0 stays 0, while the 10 above becomes 15.
  EXPECT_EQ(bone_.GetParam(1), 0);
  EXPECT_EQ(bone_.GetSalePrice(), 43);
  EXPECT_EQ(bone_.GetCostPrice(), 10);

  const auto brine = MakeRow<NoodlesMaterial>(
      u"0 かんすい 名 4 1 1 0 0 0 80 40 60 12 20 4 2 10 20 2 0 0 2 75 90 2 8 16 0 2 1 3");
  EXPECT_EQ(brine.GetParam(NoodlesMaterial::PARAM_FLAVOR), 15);
  // Quality lifts the flavour from 10 to 15 but leaves the stability at its 75.
  EXPECT_EQ(brine.GetParam(NoodlesMaterial::PARAM_STABILITY), 75);
  EXPECT_EQ(brine.GetAllTypeParam(5), 8);
  EXPECT_EQ(brine.GetAllTypeParam(6), 0);
}

TEST_F(SoupMaterialTest, BoilsOnInShares) {
  FillTable(AppData::GetInstance().soupBoilTimeList_, {u"0 3|0.5|-0.5|0"});
  struct {
    int param;
    SoupMaterial::BoilType type;
  } steps[] = {{3, SoupMaterial::BOIL_RAISES},
               {-3, SoupMaterial::BOIL_LOWERS},
               {0, SoupMaterial::BOIL_KEEPS}};
  for (int time = 0; time < 3; time++) {
    // Half of the 7 is 3.5, which is cut towards zero on both sides: 3 and -3.
    EXPECT_EQ(bone_.GetBoilParam(2, time), steps[time].param);
    EXPECT_EQ(bone_.GetBoilType(time), steps[time].type);
  }
}

TEST_F(SoupMaterialTest, ASaveOfAShorterTableStillLoads) {
  // Now that the table has its two rows, NewGame runs again before combo_[1] is written.
  bone_.NewGame();
  bone_.combo_[1] = SoupMaterial::COMBO_OK;
  bone_.AddExp(100);
  const ByteArray saved = SaveRow(bone_);
  // The table must grow between saving and loading, so that the third entry is one the save knows
  // nothing of.
  FillTable(AppData::GetInstance().soupMaterialList_, {kBone, kBone, kBone});
  SoupMaterial loaded;
  LoadRow(loaded, saved);
  EXPECT_EQ(loaded.combo_,
            (Vector<SoupMaterial::Combo>{SoupMaterial::COMBO_NO, SoupMaterial::COMBO_OK,
                                         SoupMaterial::COMBO_NO}));
  EXPECT_EQ(loaded.lv_, 2);
  EXPECT_EQ(loaded.exp_, 100);
}

TEST_F(SoupMaterialTest, TwoOfAKindGoWellTogetherInEitherOrder) {
  const auto affinity = MakeRow<SoupAffinity>(u"0 肉と調味料 8589934602 2 2 2 -1 2 4 3");
  SoupMaterial spice = MakeRow<SoupMaterial>(kBone);
  // Both come from the same line and would otherwise have the same id.
  spice.id_ = 1;
  EXPECT_FALSE(affinity.CheckAffinity(bone_, spice));
  spice.firstType_ = SoupMaterial::TYPE_SEASONING;
  spice.secondType_ = 3;
  EXPECT_TRUE(affinity.CheckAffinity(bone_, spice));
  EXPECT_TRUE(affinity.CheckAffinity(spice, bone_));
  spice.secondType_ = 4;
  EXPECT_FALSE(affinity.CheckAffinity(spice, bone_));
}

}  // namespace
}  // namespace brothwick::data
