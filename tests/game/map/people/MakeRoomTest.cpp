#include <gtest/gtest.h>

#include "game/data/Region.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/Inspector.h"
#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

// The lane is full of people when the player changes it.
struct MakeRoomTest : testing::Test, RunningLane {
  MakeRoomTest() {
    GetPlayer().EventFlagOn(FLAG_OPEN_CREATE);
    GetPlayer().GetMainShopInfo().AddMenu(BusyGame::MakeRamen());
    GetLane().OpenFirstBranch();
  }

  HumanCustomer& AddGuest(Point place) {
    return People::GetInstance().AddCustomer(*GetPlayer().GetRegion().GetEnableCustomer()[0],
                                             GetLane(), place);
  }
  void FillWithPeople(const Rect& area) {
    for (int y = area.Top(); y < area.Bottom(); y++) {
      for (int x = area.Left(); x < area.Right(); x++) {
        AddGuest(MapBase::GetCellCenter({x, y})).GoStore(*GetLane().stores_[0]);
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
  for (const ShopChip& chip : GetLane().GetMapChips()) {
    if (GetLane().StoreAddCheck(GetBranch(), chip.cell_)) place = chip.cell_;
  }
  ASSERT_TRUE(place);
  FillWithPeople({place->X, place->Y, GetBranch().width_, GetBranch().height_});
  GetLane().BuildStore(*place, GetBranch());
  GetLane().UpdataMapInfo();
  ExpectNobodyInTheWay();
}

}  // namespace
}  // namespace brothwick
