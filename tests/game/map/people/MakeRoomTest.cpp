#include <gtest/gtest.h>

#include "game/data/Region.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/Inspector.h"
#include "tests/game/main/modes/RunningHall.h"

namespace brothwick {
namespace {

// The hall is full of people when the player changes it.
struct MakeRoomTest : testing::Test, RunningHall {
  MakeRoomTest() {
    GetPlayer().EventFlagOn(FLAG_OPEN_CREATE);
    GetPlayer().GetMainShopInfo().AddMenu(BusyGame::MakeRamen());
    GetHall().OpenFirstBranch();
  }

  HumanCustomer& AddGuest(Point place) {
    return People::GetInstance().AddCustomer(*GetPlayer().GetRegion().GetEnableCustomer()[0],
                                             GetHall(), place);
  }
  void FillWithPeople(const Rect& area) {
    for (int y = area.Top(); y < area.Bottom(); y++) {
      for (int x = area.Left(); x < area.Right(); x++) {
        AddGuest(MapBase::GetCellCenter({x, y})).GoStore(*GetHall().stores_[0]);
      }
    }
  }
  void ExpectNobodyInTheWay() {
    for (const Ref<HumanCustomer>& guest : People::GetInstance().GetCustomers()) {
      const Ptr<const ShopChip> chip = guest->GetUnderChip();
      EXPECT_FALSE(chip && chip->IsBlocked()) << Describe(*guest);
    }
    Inspector inspector;
    for (int tick = 0; tick < 300 && !HasFailure(); tick++) {
      BusyGame::Run(1);
      EXPECT_EQ(inspector.FindFault(), "");
    }
  }
};

TEST_F(MakeRoomTest, PeopleStepAsideForWhateverIsBuilt) {
  std::optional<Point> place;
  for (const ShopChip& chip : GetHall().GetMapChips()) {
    if (GetHall().StoreAddCheck(GetBranch(), chip.cell_, false)) place = chip.cell_;
  }
  ASSERT_TRUE(place);
  FillWithPeople({place->X, place->Y, GetBranch().width_, GetBranch().height_});
  GetHall().BuildStore(*place, GetBranch());
  GetHall().UpdataMapInfo();
  ExpectNobodyInTheWay();
}

}  // namespace
}  // namespace brothwick
