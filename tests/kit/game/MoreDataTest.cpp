/*
 * Checks small lookups on the game's data: skills and masters of clerks, soups and noodles,
 * customers of a region, chairs, and the wording of comparisons. Most tests build just the rows
 * that they need by hand; the one for chairs starts a whole game and loads the real tables.
 */
#include <gtest/gtest.h>

#include "game/data/Clerk.h"
#include "game/data/ClerkSkill.h"
#include "game/data/Customer.h"
#include "game/data/InstantNoodles.h"
#include "game/data/MasterModel.h"
#include "game/data/Region.h"
#include "game/data/SoupMaterial.h"
#include "kit/game/MoreData.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"
#include "tests/game/data/TestTables.h"

namespace brothwick::data {
namespace {

TEST(MoreDataTest, KnowsWhatClerksLearn) {
  const TestHost host;
  FillTable(AppData::GetInstance().clerkSkillList_,
            {u"0 湯切り 5 1 10 5 <0>％", u"1 早ゆで 3 1 10 5 <0>％"});
  const auto master = MakeRow<MasterModel>(u"0 師匠 42 42 42 1 900 3 0 1 0 3 2 1 1 頑固");
  // At 14 the skill is still out of reach, and 15 is enough.
  EXPECT_FALSE(GetLearnSkill(master, 1, 14, false));
  EXPECT_EQ(GetLearnSkill(master, 1, 15, false)->name_, u"早ゆで");
  // The <0> in the explanation is worked out from the row and the level: 10 + 3 * 5 = 25.
  EXPECT_EQ(GetLearnSkill(master, 2, 1, true)->GetExplain(3), u"25％");

  Clerk clerk;
  // A new clerk has neither master nor skill, and the lookups must cope with that before the
  // fields are filled in.
  EXPECT_EQ(GetMasterNum(clerk), 0);
  EXPECT_FALSE(GetPeculiarSkill(clerk));
  EXPECT_FALSE(IsPeculiarSkillLvMax(clerk));
  clerk.masterSkill_ = {{.master = 0, .timesCompleted = 2}};
  clerk.masterIndex_ = 0;
  clerk.peculiarSkill_ = 1;
  // The peculiar skill is a row number, and its level is found in the learnt skill with the same
  // row.
  clerk.learnSkill_ = {{.row = 1, .lv = Clerk::SKILL_LV_MAX}};
  EXPECT_EQ(GetMasterNum(clerk), 2);
  EXPECT_EQ(GetPeculiarSkill(clerk)->name_, u"早ゆで");
  EXPECT_TRUE(IsPeculiarSkillLvMax(clerk));
}

TEST(MoreDataTest, KnowsWhatGoodsAreLike) {
  const TestHost host;
  SetUpgrades(0, 0, 0, 0);
  auto salt = MakeRow<SoupMaterial>(u"0 塩 塩 0 0 80 40 60 12 20 4 0 0 0 0 3 2 2 2 1 2 0 0 白い");
  // Without a soup material the answer is 1; the salt one turns it into 0 for soy sauce.
  EXPECT_EQ(GetCompatiNoodles({}, PARAM_SOY_SAUCE, nullptr), 1);
  EXPECT_EQ(GetCompatiNoodles({}, PARAM_SOY_SAUCE, &salt), 0);
  salt.defParam_ = {{3, 9}, {5, 5}};
  // Just the first number of each pair is returned, in the order of the list.
  EXPECT_EQ(GetAllParam(salt), (Vector<int>{3, 5}));
  // The limit is 99: 98 is still below it, and one more reaches it.
  salt.SetNum(98);
  EXPECT_FALSE(IsMaxNum(salt));
  salt.Add(1);
  EXPECT_TRUE(IsMaxNum(salt));

  InstantNoodles noodles;
  noodles.thickType_ = THICK_TYPE_THICK;
  noodles.shapeType_ = SHAPE_TYPE_WAVE;
  EXPECT_EQ(GetWaterRatioStr(noodles), u"極低加水");
  EXPECT_EQ(GetParamShapeStr(noodles), u"太い弱ｳｪｰﾌﾞ");
}

TEST(MoreDataTest, KnowsWhoLivesWhereAndWhatHeLikes) {
  const TestHost host;
  Region region;
  region.customer_ = {{.customer = 4}, {.customer = 7}};
  Customer customer;
  customer.likeSoup_ = PARAM_MISO;
  EXPECT_EQ(GetLikeSoup(customer), u"味噌");
  // Row 5 does not live here and gets 0, the same answer as the first customer, so the index alone
  // does not tell whether someone is in the region.
  for (const auto& [row, index] : {std::pair{4, 0}, {7, 1}, {5, 0}}) {
    customer.id_ = row;
    EXPECT_EQ(IndexOfCustomer(region, customer), index) << row;
  }
}

TEST(MoreDataTest, CountsTheChairsOfACounter) {
  TestHost host;
  TestGame game;
  host.Start(game);
  // The parts are looked up in the loaded tables, so this has to come before the counts.
  LoadGameData();
  EXPECT_EQ(GetChairNum(StoreParts::TYPE_COUNTER, 2), 1);
  EXPECT_EQ(GetChairNum(StoreParts::TYPE_WALL, 2), 0);
}

TEST(MoreDataTest, SaysHowValuesCompare) {
  const TestHost host;
  const struct {
    Review::Comparison comparison;
    Wording wording;
    const char16_t* text;
  } cases[] = {
      {Review::COMP_OVER_TOO, Wording::Sentence, u"<co=25,25,255>以上</co>"},
      {Review::COMP_LESS, Wording::WordAlone, u"<co=255,0,0>以下</co>"},
      {Review::COMP_EQUAL, Wording::Sentence, u"と<co=71,178,41>同じ</co>"},
      {Review::COMP_NOT_EQUAL, Wording::WordAlone, u"<co=255,0,0>違う</co>"},
  };
  for (const auto& c : cases) EXPECT_EQ(CompStr(c.comparison, c.wording), c.text);
}

}  // namespace
}  // namespace brothwick::data
