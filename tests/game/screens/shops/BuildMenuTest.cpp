/*
 * Walks through building in the lane by scripted keys and taps: from the street to the menu and on
 * to a placed building, through improving a model with items, and over the shelves of the menu.
 * The scripts go on from where the last one stopped, so their order matters, and the frames after
 * each key give windows time to change. The results are read from the lane, the models and the
 * player.
 */
#include <gtest/gtest.h>

#include "game/data/ItemData.h"
#include "game/screens/shops/BuildMenu.h"
#include "game/screens/shops/ChipInfo.h"
#include "game/shell/GameVerbs.h"
#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

class BuildMenuTest : public testing::Test, protected RunningLane {
 protected:
  BuildMenuTest() { AddGameVerbs(host.GetScript()); }
};

TEST_F(BuildMenuTest, LeadsFromTheStreetToTheLaneAndBack) {
  // The view starts on the main street, so the check for MODE_MUSEUM below shows that choosing a
  // building led to the lane.
  GetPlayer().mapFocus_ = ShopMap::MODE_MAIN;
  // Both are marked as new. The palm is chosen and loses its mark, and the boards have to keep
  // theirs.
  GetModel(PALM).new_ = GetModel(BOARDS).new_ = Lib::YES;
  Play("key SOFT2; frames 4; tap 48 410; frames 4; key SELECT; frames 4; expect screen 10");
  Play("tap 440 84; frames 4; expect screen 97; key SOFT2; frames 4");  // the book of pairs
  Play("key LEFT; frames 3; key RIGHT; frames 3; key SELECT; frames 4; expect screen none");
  EXPECT_EQ(GetPlayer().mapFocus_, ShopMap::MODE_MUSEUM);
  EXPECT_EQ(GetModel(PALM).new_, Lib::NO);
  EXPECT_EQ(GetModel(BOARDS).new_, Lib::YES);
  Select({8, 12});
  // This one has to stop the test, as the next line follows the pointer.
  ASSERT_TRUE(GetLane().GetMapChip({8, 12})->building_);
  EXPECT_EQ(GetLane().GetMapChip({8, 12})->building_->modelID_, PALM);
  Play("key ASTERISK; frames 4; expect screen 10; key SELECT; frames 4; expect screen none");
  Select({9, 12});  // the same again
  ASSERT_TRUE(GetLane().GetMapChip({9, 12})->building_);
  EXPECT_EQ(GetLane().GetMapChip({9, 12})->building_->modelID_, PALM);
  Play("key SOFT2; frames 4");
  // The clock is read after building has been left. Three frames later it has to show another
  // second, which proves that time runs again.
  const int time = data.date_.second;
  Play("frames 3");
  EXPECT_NE(data.date_.second, time);
}

// All of a kind get better at once, for one item more each time.
TEST_F(BuildMenuTest, ItemsMakeBuildingsBetter) {
  // The iterator is followed at once, so the table must hold at least one item of this kind.
  data::ItemData& item = **std::ranges::find_if(data.itemList_, &data::ItemData::IsBuildUp);
  data::ChipModel& model = GetModel(AQUARIUM);
  const auto getReach = [&] { return model.GetParam(data::ChipModel::PARAM_EFFECT_AREA); };
  // Reach, cost and upkeep are read before anything is improved, since an improvement changes
  // them.
  const int reach = getReach(), cost = model.GetLvupCost(data::ChipModel::PARAM_EFFECT_AREA);
  const int upkeep = model.GetRunningCost();
  form->Push(MakeChipInfo(model));
  item.SetNum(0);
  Play("frames 4; key SELECT; frames 4; expect screen 1; key SELECT; frames 4");
  // Twice the first cost still pays for a single step. If that cost is 3, then 6 pieces leave 3,
  // and the next step asks for 4.
  item.SetNum(2 * cost);
  Play("key SELECT; frames 4; key SELECT; frames 4; expect screen 1; key SELECT; frames 4");
  EXPECT_EQ(item.GetNum(), cost);
  EXPECT_EQ(getReach(), reach + 1);
  EXPECT_GT(model.GetRunningCost(), upkeep);
  Play("key SELECT; frames 4; expect screen 1; key SELECT; frames 4");  // there are too few now
  EXPECT_EQ(item.GetNum(), cost);
  EXPECT_EQ(getReach(), reach + 1);
}

// Whichever cell is chosen, and the arrows leave the tabs alone.
TEST_F(BuildMenuTest, TurnsItsShelvesByTouch) {
  const Ref<SubForm> menu = MakeBuildMenu();
  form->Push(menu);
  // Each tap goes on from the shelf before it: 0, 1, 2, back to 0 by the tab, and from there the
  // left arrow goes round to 2.
  constexpr std::pair<const char*, int> kTaps[] = {{"tap 450 110; frames 4", 1},  // right arrow
                                                   {"tap 450 110; frames 4", 2},
                                                   {"tap 48 125; frames 4", 0},   // first tab
                                                   {"tap 28 115; frames 4", 2}};  // left arrow
  Play("frames 4");
  for (const auto& [tap, shelf] : kTaps) {
    Play(tap);
    EXPECT_EQ(menu->tab_, shelf) << tap;
  }
}

}  // namespace
}  // namespace brothwick
