/*
 * Checks the window that takes up the floors on which guests wait for a branch: all but one go,
 * and a single one has to stay. The fixture lays three floors. For the test with guests the branch
 * is first made ready to sell, then a line is formed while its seats are blocked, and then the
 * window is played and the game runs on until the line is empty.
 */
#include <gtest/gtest.h>

#include "game/data/ClerkModel.h"
#include "game/data/Region.h"
#include "game/screens/shops/QueueRemoval.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

class QueueRemovalTest : public testing::Test, protected RunningLane {
 protected:
  static constexpr int kFloors = 3, kGuests = 9;  // three on each

  QueueRemovalTest() {
    while (branch_.waitFloors_.Size() < kFloors) {
      // Each new floor changes the map and with it the cells where the next may lie, so the map is
      // brought up to date and the list is asked for again every time.
      branch_.AddWaitFloor(*GetLane().GetMapChip(GetLane().GetSetWaitFloorList(branch_)[0]));
      GetLane().UpdataMapInfo();
    }
  }

  void Open() {
    // At noon, with a ramen, a clerk for the guests, a clerk for the kitchen and soup, the branch
    // can sell.
    data.date_ = {1, 4, 12 * TIME_HOUR};
    GetPlayer().EventFlagOn(FLAG_OPEN_CREATE);
    branch_.AddMenu(BusyGame::MakeRamen());
    for (const auto duty : {HumanClerk::MAIN_CATEGORY_SERVICE, HumanClerk::MAIN_CATEGORY_COOKING}) {
      // The duty is part of the index, so the two duties get two different clerks.
      branch_.AddClerk(data.clerkList_[2 + duty]->clerk_).mainCategory_ = duty;
    }
    branch_.SoupCharge();
  }
  // They come while all seats are taken.
  Vector<Ptr<HumanCustomer>> LineUp() {
    constexpr int kStranger = 1'000'000;
    data::Customer& model = *GetPlayer().GetRegion().GetEnableCustomer()[0];
    // The guests put up with a line as long as all nine of them, or the later ones could turn
    // away. AdjustLv has to come after the new value.
    model.defParam_[data::PARAM_LINE_LIMIT] = kGuests;
    model.AdjustLv(GameMode::Normal);
    // A number other than -1 makes a seat look taken. The seats are given back below, once
    // everybody stands in line.
    for (const Ptr<StoreInfo::Chair>& chair : branch_.GetChair()) chair->humanID_ = kStranger;
    const Point end = MapBase::GetCellCenter(branch_.waitFloors_.LastElement()->cell_);
    Vector<Ptr<HumanCustomer>> guests;
    for (int i = 0; i < kGuests; i++) {
      guests.AddElement(&People::GetInstance().AddCustomer(model, GetLane(), end));
      guests[i]->GoStore(branch_);
      // Each guest gets fifty ticks to join before the next one appears, so guests[0] stands first
      // and the test can tell them by their index.
      for (int tick = 0; tick < 50; tick++) People::GetInstance().Tick();
    }
    for (const Ptr<StoreInfo::Chair>& chair : branch_.GetChair()) chair->humanID_ = -1;
    return guests;
  }

  StoreInfo& branch_ = *GetLane().stores_[0];
};

// Whoever finds no place in the shorter line when it moves goes elsewhere.
TEST_F(QueueRemovalTest, OnePieceStaysAndTheLineGoesOn) {
  Open();
  const Vector<Ptr<HumanCustomer>> guests = LineUp();
  // GetLast gives a place counted from 0: 8 for nine guests, and -1 when nobody is left.
  EXPECT_EQ(branch_.line_.GetLast(), kGuests - 1);
  GetPlayer().mapFocus_ = ShopMap::MODE_MAIN;
  form->Push(MakeQueueRemoval(branch_));
  Play(
      "frames 4; key SELECT; frames 30; expect screen 67; key SELECT; frames 30; expect screen "
      "none");
  EXPECT_EQ(GetPlayer().mapFocus_, ShopMap::MODE_MUSEUM);
  EXPECT_EQ(branch_.waitFloors_.Size(), 1);
  Play("frames 360");
  EXPECT_EQ(branch_.line_.GetLast(), -1);
  // One floor has three places, yet four guests at least get their tickets, as the seats are free
  // again.
  for (int i = 0; i < 4; i++) EXPECT_TRUE(guests[i]->ticket_) << i;
}

TEST_F(QueueRemovalTest, ASinglePieceCannotBeTakenUp) {
  while (branch_.waitFloors_.Size() > 1) branch_.RemoveLastWaitFloor();
  form->Push(MakeQueueRemoval(branch_));
  // SELECT leads to screen 1 here and not to 67 as with three floors, and the next SELECT closes
  // everything without a change.
  Play("frames 4; key SELECT; frames 4; expect screen 1; key SELECT; frames 4; expect screen none");
  EXPECT_EQ(branch_.waitFloors_.Size(), 1);
}

}  // namespace
}  // namespace brothwick
