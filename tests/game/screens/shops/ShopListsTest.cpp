/*
 * Presses keys in the windows for buildings, building combos and stores, and checks both how they
 * look and which combos still count as new. The lane fixture makes four kinds of building
 * available, can place a group of neighbours and wraps key names into timed script steps. The
 * picture test pushes one window after another on the same lane, so each shot depends on the keys
 * and shop changes before it. The combo test reads flags that the book changes as it is used.
 */
#include "game/data/BuildCombo.h"
#include "game/screens/shops/BuildCombos.h"
#include "game/screens/shops/BuildMenu.h"
#include "game/screens/shops/ChipInfo.h"
#include "game/screens/shops/StoreEdit.h"
#include "game/screens/shops/StoreList.h"
#include "tests/PictureCheck.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

// A lane with some buildings side by side.
struct BuiltLane : RunningLane {
  enum { JUKEBOX = 11, SIGN = 12 };

  explicit BuiltLane(const std::string& language = "ja") : RunningLane({720, 840}, language) {
    for (const int row : {int{AQUARIUM}, int{FOOT_BATH}, int{JUKEBOX}, int{SIGN}}) {
      data.chipModelList_[row]->find_ = Lib::YES;
      data.chipModelList_[row]->Add(2);
    }
  }

  ShopBuild& Build(Point cell, int model) {
    GetLane().Build(cell, model, 1, ShopBuild::Stage::Finished);
    GetLane().UpdataMapInfo();
    return *GetLane().GetMapChip(cell)->building_;
  }
  // The palm at {8, 12} comes last and is returned. It touches the aquariums at {7, 12} and {8,
  // 13}; the jukebox at {9, 13} touches the second of these and the sign at {9, 14}.
  ShopBuild& BuildPairs() {
    Build({8, 13}, AQUARIUM);
    Build({7, 12}, AQUARIUM);
    Build({9, 13}, JUKEBOX);
    Build({9, 14}, SIGN);
    return Build({8, 12}, PALM);
  }
  // Three frames pass before the first key, so a window pushed just before has run by then.
  // Without keys, that wait is all that happens.
  void Type(std::initializer_list<std::string> keys) {
    Play("frames 3");
    for (const std::string& key : keys) Play("key " + key + "; frames 4");
  }
};

class ShopListsTest : public testing::TestWithParam<std::string> {};

TEST_P(ShopListsTest, LookAsBefore) {
  BuiltLane lane(GetParam());
  const auto shoot = [&](std::initializer_list<std::string> keys = {}) {
    lane.Type(keys);
    lane.Shoot(0);
  };
  lane.form->Push(MakeBuildMenu());
  shoot({"1"});  // nothing has been found yet
  ShopBuild& palm = lane.BuildPairs();
  shoot({"SOFT2"});
  shoot({"LEFT", "DOWN", "RIGHT"});
  shoot({"1"});
  lane.Type({"SOFT2", "SOFT2"});
  lane.form->Push(MakeChipInfo(palm));
  shoot({"SOFT1"});
  lane.Type({"SOFT2", "SOFT2"});

  StoreInfo& shop = lane.GetPlayer().GetMainShopInfo();
  shop.AddMenu(BusyGame::MakeRamen());
  shop.monthly_.income = 128'400;
  lane.form->Push(MakeStoreList());
  shoot();
  shoot({"SOFT1"});
  shoot({"SOFT1", "DOWN"});
  lane.Type({"SOFT2"});
  StoreInfo& branch = *lane.GetLane().stores_[0];
  // The first cell offered for the queue is turned into its map chip and added before the kitchen
  // window is made, so the branch has a queue floor to select.
  branch.AddWaitFloor(*lane.GetLane().GetMapChip(lane.GetLane().GetSetWaitFloorList(branch)[0]));
  lane.form->Push(MakeKitchenEdit(branch));
  shoot({"UP", "SELECT"});  // the queue's floor, on the map
  EXPECT_TRUE(LooksAsBefore(Arrange(lane.pictures, 3), "shop_lists_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, ShopListsTest, testing::Values("ja", "en"));

// Leaving the book at once makes combo 0 old but not combo 2, so HasNewCombos stays true. The
// second visit turns the page with LEFT before it closes, and then nothing new is left.
TEST(ComboBookTest, OnlyPagesThatWereSeenAreOld) {
  BuiltLane lane;
  EXPECT_FALSE(HasNewCombos());
  lane.BuildPairs();
  const auto& combos = lane.data.buildComboList_;
  lane.form->Push(MakeComboBook());
  lane.Type({"SOFT2"});
  EXPECT_EQ(combos[0]->new_, Lib::NO);
  EXPECT_EQ(combos[2]->new_, Lib::YES);
  EXPECT_TRUE(HasNewCombos());
  lane.form->Push(MakeComboBook());
  lane.Type({"LEFT", "SOFT2"});
  EXPECT_FALSE(HasNewCombos());
}

}  // namespace
}  // namespace brothwick
