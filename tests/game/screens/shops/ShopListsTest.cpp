#include "game/data/BuildCombo.h"
#include "game/screens/shops/BuildCombos.h"
#include "game/screens/shops/BuildMenu.h"
#include "game/screens/shops/ChipInfo.h"
#include "game/screens/shops/StoreEdit.h"
#include "game/screens/shops/StoreList.h"
#include "tests/PictureCheck.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/modes/RunningHall.h"

namespace brothwick {
namespace {

// A hall with some buildings side by side.
struct BuiltHall : RunningHall {
  enum { JUKEBOX = 11, SIGN = 12 };

  explicit BuiltHall(const std::string& language = "ja") : RunningHall({720, 840}, language) {
    for (const int row : {int{AQUARIUM}, int{FOOT_BATH}, int{JUKEBOX}, int{SIGN}}) {
      data.chipModelList_[row]->find_ = Lib::YES;
      data.chipModelList_[row]->Add(2);
    }
  }

  ShopBuild& Build(Point cell, int model) {
    GetHall().Build(cell, model, 1, true);
    GetHall().UpdataMapInfo();
    return *GetHall().GetMapChip(cell)->building_;
  }
  ShopBuild& BuildPairs() {
    Build({8, 13}, AQUARIUM);
    Build({7, 12}, AQUARIUM);
    Build({9, 13}, JUKEBOX);
    Build({9, 14}, SIGN);
    return Build({8, 12}, PALM);
  }
  void Type(std::initializer_list<std::string> keys) {
    Play("frames 3");
    for (const std::string& key : keys) Play("key " + key + "; frames 4");
  }
};

class ShopListsTest : public testing::TestWithParam<std::string> {};

TEST_P(ShopListsTest, LookAsBefore) {
  BuiltHall hall(GetParam());
  const auto shoot = [&](std::initializer_list<std::string> keys = {}) {
    hall.Type(keys);
    hall.Shoot(0);
  };
  hall.form->Push(MakeBuildMenu());
  shoot({"1"});  // nothing has been found yet
  ShopBuild& palm = hall.BuildPairs();
  shoot({"SOFT2"});
  shoot({"LEFT", "DOWN", "RIGHT"});
  shoot({"1"});
  hall.Type({"SOFT2", "SOFT2"});
  hall.form->Push(MakeChipInfo(palm));
  shoot({"SOFT1"});
  hall.Type({"SOFT2", "SOFT2"});

  StoreInfo& shop = hall.GetPlayer().GetMainShopInfo();
  shop.AddMenu(BusyGame::MakeRamen());
  shop.monthly_.income = 128'400;
  hall.form->Push(MakeStoreList());
  shoot();
  shoot({"SOFT1"});
  shoot({"SOFT1", "DOWN"});
  hall.Type({"SOFT2"});
  StoreInfo& branch = *hall.GetHall().stores_[0];
  branch.AddWaitFloor(*hall.GetHall().GetMapChip(hall.GetHall().GetSetWaitFloorList(branch)[0]));
  hall.form->Push(MakeKitchenEdit(branch));
  shoot({"UP", "SELECT"});  // the queue's floor, on the map
  EXPECT_TRUE(LooksAsBefore(Arrange(hall.pictures, 3), "shop_lists_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, ShopListsTest, testing::Values("ja", "en"));

TEST(ComboBookTest, OnlyPagesThatWereSeenAreOld) {
  BuiltHall hall;
  EXPECT_FALSE(HasNewCombos());
  hall.BuildPairs();
  const auto& combos = hall.data.buildComboList_;
  hall.form->Push(MakeComboBook());
  hall.Type({"SOFT2"});
  EXPECT_EQ(combos[0]->new_, Lib::NO);
  EXPECT_EQ(combos[2]->new_, Lib::YES);
  EXPECT_TRUE(HasNewCombos());
  hall.form->Push(MakeComboBook());
  hall.Type({"LEFT", "SOFT2"});
  EXPECT_FALSE(HasNewCombos());
}

}  // namespace
}  // namespace brothwick
