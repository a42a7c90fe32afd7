/*
 * Checks what a clerk can do and how that grows: skills raise parameters, work gives experience,
 * and a course with a master turns experience into levels, pay and new skills. The fixture fills
 * the skill, master and clerk tables, since learned skills and courses are kept as row numbers.
 * The clerk has 500 for cooking, from which the expected results follow.
 */
#include <gtest/gtest.h>

#include "game/data/ClerkModel.h"
#include "game/data/ClerkSkill.h"
#include "game/data/MasterModel.h"
#include "tests/TestHost.h"
#include "tests/game/data/TestTables.h"

namespace brothwick {
namespace {

class ClerkTest : public testing::Test {
 protected:
  ClerkTest() {
    data::FillTable(game_.clerkSkillList_,
                    {u"0 包丁 0 1 10 5 <0>％", u"1 名人 0 1 50 5 <0>％", u"2 万能 17 1 5 1 <0>％"});
    data::FillTable(game_.masterList_, {u"0 師匠 42 42 42 1 900 3 2 1 0 3 2 1 1 頑固"});
    data::FillTable(game_.clerkList_, {u"0 店番 30 31 32 0 -1 -1 0 0 3 500 40 30 40 100 500 0 -1"});
  }

  TestHost host_;
  AppData& game_ = AppData::GetInstance();
  Clerk clerk_{
      data::MakeRow<data::ClerkModel>(u"0 店番 30 31 32 0 -1 -1 0 0 3 500 40 30 40 100 500 0 -1")};
};

TEST_F(ClerkTest, OnlyTheFirstSkillOfATypeInUseCounts) {
  // AddSkill answers false for a skill that is new to the clerk and true when it improves a known
  // one.
  for (const int row : {2, 1, 0}) EXPECT_FALSE(clerk_.AddSkill(row));
  EXPECT_EQ(clerk_.GetParam(PARAM_COOK), 500) << "learned, but not in use";
  clerk_.skill_ = {1, 0};
  clerk_.peculiarSkill_ = 2;
  // Rows 0 and 1 have the same type, so the 50 of row 1 is left out: 500 plus 10 and 5 percent is
  // 575.
  EXPECT_EQ(clerk_.GetParam(PARAM_COOK), 575);
  clerk_.addParam_[PARAM_COOK] = 400;
  // The bonus is added before the percentage: 900 plus 15 percent is 1035, cut to 999. Added
  // afterwards, it would give only 975.
  EXPECT_EQ(clerk_.GetParam(PARAM_COOK), 999);
}

TEST_F(ClerkTest, WorkIsWorthExperience) {
  struct Case {
    ClerkWork work;
    int count, exp;
  };
  // The results come to 20 for a ticket, 5 for boiling, 2 for a bowl and 100 for a soup.
  for (const Case& c : {Case{EXP_TYPE_GET_TICKET, 3, 60}, Case{EXP_TYPE_BOIL_NOODLES, 2, 10},
                        Case{EXP_TYPE_WASH_BOWL, 5, 10}, Case{EXP_TYPE_CREATE_SOUP, 2, 200}}) {
    EXPECT_EQ(Clerk::GetWorkExp(c.work, c.count), c.exp) << c.work;
  }
}

TEST_F(ClerkTest, AGoodCookMastersADifficultRamen) {
  // The ratio is cooking skill over difficulty in percent, rounded down and held at 100: 500 * 100
  // / 501 gives 99. A difficulty of 0 must give 0 rather than divide by it.
  for (const auto& [difficulty, ratio] : {std::pair{0, 0}, {400, 100}, {501, 99}, {5000, 10}}) {
    EXPECT_EQ(clerk_.GetRamenFinishRatio(difficulty), ratio) << difficulty;
  }
}

TEST_F(ClerkTest, ASkillGetsBetterUpToItsHighestLevel) {
  clerk_.AddSkill(0);
  for (int i = 0; i < 9; i++) EXPECT_TRUE(clerk_.AddSkill(0));
  EXPECT_EQ(clerk_.learnSkill_[0].lv, Clerk::SKILL_LV_MAX);
  EXPECT_FALSE(clerk_.AddSkill(99));
  EXPECT_EQ(clerk_.learnSkill_.Size(), 1);
}

TEST_F(ClerkTest, ACourseCanBeCompletedAndBegunAgain) {
  EXPECT_EQ(clerk_.AddBaseExp(9000), 0) << "no master yet";
  clerk_.masterSkill_ = {{.master = 0}};
  clerk_.masterIndex_ = 0;
  // The return value is the number of levels gained. The steps grow by 1000 and the spare point
  // stays as experience. Four levels add 10 each to the pay of 100.
  EXPECT_EQ(clerk_.AddBaseExp(2000 + 3000 + 4000 + 5000 + 1), 4);
  EXPECT_EQ(clerk_.GetExp(), 1);
  EXPECT_EQ(clerk_.learnSkill_.Size(), 1);
  EXPECT_EQ(clerk_.salary_, 140);
  EXPECT_EQ(clerk_.param_, (std::array{508, 44, 34}));

  clerk_.AddBaseExp(1'000'000);
  EXPECT_TRUE(clerk_.IsLvMax());
  EXPECT_EQ(clerk_.GetExp(), 25'000);
  EXPECT_EQ(clerk_.masterSkill_[0].timesCompleted, 1);
  EXPECT_EQ(clerk_.learnSkill_.Size(), 3);
  EXPECT_EQ(clerk_.AddBaseExp(1'000'000), 0);

  // The fields left out go back to their defaults, so the course starts over from its first level.
  // These four levels pass the point where the first skill was learned before, which would show as
  // a higher lv if it were taught again.
  clerk_.masterSkill_[0] = {.master = 0, .timesCompleted = 2};
  EXPECT_EQ(clerk_.AddBaseExp(4000), 1) << "each level takes twice as long";
  EXPECT_EQ(clerk_.AddBaseExp(6000 + 8000 + 10'000), 3);
  for (const Clerk::Skill& skill : clerk_.learnSkill_) {
    EXPECT_EQ(skill.lv, 0) << "learned only the first time";
  }
}

}  // namespace
}  // namespace brothwick
