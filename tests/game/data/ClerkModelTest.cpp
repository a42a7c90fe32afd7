#include <gtest/gtest.h>

#include "framework/io/SaveVersion.h"
#include "game/data/ClerkModel.h"
#include "game/data/ClerkSkill.h"
#include "game/data/MasterModel.h"
#include "tests/TestHost.h"
#include "tests/game/data/TestTables.h"

namespace brothwick::data {
namespace {

TEST(ClerkModelTest, KeepsWhatBecomesOfAClerk) {
  auto model = MakeRow<ClerkModel>(u"0 店番 30 31 32 0 -1 -1 0 0 3 30 40 30 40 100 500 0 -1");
  EXPECT_EQ(model.new_, Lib::NO);
  model.clerk_.salary_ = 250;
  model.clerk_.addParam_ = {9, 0, 1};
  model.clerk_.learnSkill_ = {{3, 2}};
  model.clerk_.masterSkill_ = {{1, 24, 900, 2}};
  ClerkModel loaded =
      MakeRow<ClerkModel>(u"0 店番 30 31 32 0 -1 -1 0 0 3 30 40 30 40 100 500 0 -1");
  LoadRow(loaded, SaveRow(model));
  EXPECT_EQ(SaveRow(loaded), SaveRow(model));
  EXPECT_EQ(loaded.clerk_.imgArm_, 32);

  ByteArrayOutputStream taken;
  SaveArchive archive(taken);
  model.SaveTakeData(archive);
  loaded.NewGame();
  ByteArrayInputStream in(taken.ToByteArray());
  LoadArchive takenArchive(in, kSaveVersion);
  loaded.LoadTakeData(takenArchive);
  EXPECT_EQ(loaded.clerk_.salary_, 125);
  EXPECT_EQ(loaded.clerk_.addParam_, (std::array{4, 0, 0}));
}

TEST(MasterModelTest, TeachesSkillsAtCertainLevels) {
  TestHost host;
  FillTable(AppData::GetInstance().clerkSkillList_,
            {u"0 湯切り 5 1 10 5 <0>％", u"1 早ゆで 3 1 10 5 <0>％"});
  const auto master = MakeRow<MasterModel>(u"0 師匠 42 42 42 1 900 3 0 1 0 3 2 1 1 頑固");
  EXPECT_FALSE(master.GetLearnSkill(1, 14, false));
  EXPECT_EQ(master.GetLearnSkill(1, 15, false)->name_, u"早ゆで");
  EXPECT_EQ(master.GetLearnSkill(2, 1, true)->GetExplain(3), u"25％");
}

}  // namespace
}  // namespace brothwick::data
