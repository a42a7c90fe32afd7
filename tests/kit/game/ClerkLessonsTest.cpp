/*
 * Uses up lesson items on a clerk and checks three things at once: the levels gained, the pieces
 * left and the level of the skill. The tables in AppData are filled first, because clerk, skill
 * and master refer to their rows by number. Each case starts with a new clerk and ten new pieces,
 * so the cases don't depend on one another.
 */
#include <gtest/gtest.h>

#include "game/data/ClerkModel.h"
#include "game/data/ClerkSkill.h"
#include "game/data/ItemData.h"
#include "game/data/MasterModel.h"
#include "kit/game/ClerkLessons.h"
#include "tests/TestHost.h"
#include "tests/game/data/TestTables.h"

namespace brothwick {
namespace {

using data::ItemData;

TEST(ClerkLessons, TeachExperienceLevelsAndSkills) {
  const TestHost host;
  AppData& game = AppData::GetInstance();
  data::FillTable(game.clerkList_, {u"0 店番 30 31 32 0 -1 -1 0 0 3 500 40 30 40 100 500 0 -1"});
  data::FillTable(game.clerkSkillList_, {u"0 包丁 0 1 10 5 <0>％", u"1 名人 0 1 50 5 <0>％"});
  data::FillTable(game.masterList_, {u"0 師匠 42 42 42 1 900 3 1 1 1 3 2 1 1 頑固"});
  struct Case {
    StringView name;
    ItemData::ClerkType type;
    int pieces;
    int lv, gained, left;  // before, and afterwards
  };
  // From level 24 three pieces bring just one level, to 25, yet all three are spent. Asking for 12
  // uses the 10 that there are. An item of another kind is not used at all and keeps its 10.
  constexpr Case kCases[] = {
      {u"1,300 to 1,900 points each", ItemData::CLERK_TYPE_EXP, 2, 1, 1, 8},
      {u"a level each", ItemData::CLERK_TYPE_LV_UP, 3, 1, 3, 7},
      {u"none above the highest", ItemData::CLERK_TYPE_LV_UP, 3, 24, 1, 7},
      {u"as many as there are", ItemData::CLERK_TYPE_LV_UP, 12, 1, 10, 0},
      {u"a skill is no level", ItemData::CLERK_TYPE_SKILL_UP, 3, 1, 0, 7},
      {u"not what it is for", ItemData::CLERK_TYPE_AURA, 3, 1, 0, 10},
  };
  for (const Case& c : kCases) {
    Clerk clerk(*game.clerkList_[0]);
    clerk.peculiarSkill_ = 0;
    clerk.AddSkill(0);
    clerk.masterSkill_ = {{.master = 0, .lv = c.lv, .exp = 7}};
    clerk.masterIndex_ = 0;
    ItemData item;
    item.mainType_ = ItemData::MAIN_TYPE_CLERK;
    item.subType_ = c.type;
    item.effectValue_ = 1500;
    item.Add(10);
    EXPECT_EQ(UseLessons(item, c.pieces, clerk), c.gained) << ToUtf8(c.name);
    EXPECT_EQ(clerk.GetLv(), c.lv + c.gained) << ToUtf8(c.name);
    EXPECT_EQ(item.GetNum(), c.left) << ToUtf8(c.name);
    // Three pieces raise the skill from 0 to 3, and the other kinds must leave it at 0.
    const int skill = c.type == ItemData::CLERK_TYPE_SKILL_UP ? 3 : 0;
    EXPECT_EQ(clerk.learnSkill_[0].lv, skill) << ToUtf8(c.name);
  }
}

}  // namespace
}  // namespace brothwick
