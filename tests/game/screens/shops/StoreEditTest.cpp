/*
 * Changes a branch's kitchen, interior and queue through their windows, with keys, taps and drags,
 * and checks the rules that limit these changes. The fixture holds the lane's first branch and
 * gives direct access to its appliances, so a test can alter the shop behind an open window and
 * repeat the same input. The numbers after "expect screen" tell which window is on top, and "none"
 * that all are closed. A last test compares pictures of the store window in both languages.
 */
#include <gtest/gtest.h>

#include "game/screens/shops/StoreEdit.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

using data::StoreEquip;

// The player looks after a branch, which has a stove, a boiler and a work top.
struct EditedBranch : RunningLane {
  explicit EditedBranch(const std::string& language = "ja") : RunningLane({480, 560}, language) {}

  // Windows pile up: a second call puts its window over the first, which stays open below.
  void Open(const Ref<SubForm>& window) {
    game.forms.Push(window);
    Run(8);
  }
  // The place must hold a chip with store equipment, since each step is dereferenced. The
  // reference leads to the shop's own appliance, so Rebuild on it changes the kitchen at once.
  ShopChip::Equip& GetPlace(int place) { return *shop.equipChips_[place]->store_->equip_; }

  // The base class is built first, so the lane and its branch exist when this is bound.
  StoreInfo& shop = *GetLane().stores_[0];
};

TEST(StoreEditTest, KeepsTheKitchenComplete) {
  EditedBranch branch;
  StoreEquip& stove = *DataTables::GetInstance().storeEquipList_[branch.GetPlace(0).modelID_];
  ASSERT_EQ(stove.type_, StoreEquip::TYPE_STOVE);
  const int stock = stove.GetNum();
  branch.Open(MakeKitchenEdit(branch.shop));
  branch.Play("key SELECT; frames 4; soft 撤去; frames 4; expect screen 1; key SELECT; frames 4");
  EXPECT_EQ(branch.GetPlace(0).GetModel(), &stove) << "it is the only one";

  // A second stove in place of the work top makes the first one dispensable. Removing it now
  // empties place 0 and puts one stove back into stock.
  branch.GetPlace(2).Rebuild(stove.id_);
  branch.Play("soft 撤去; frames 4; expect screen 32");
  EXPECT_EQ(branch.GetPlace(0).GetModel(), nullptr);
  EXPECT_EQ(stove.GetNum(), stock + 1);

  branch.Play("soft 戻る; frames 4; expect screen 1; key SELECT; frames 4");  // no work top
  // Place 0 was emptied above and now gets the missing work top, so the window lets the player
  // leave. The type constant serves as a model id here, which needs the two numbers to agree.
  branch.GetPlace(0).Rebuild(StoreEquip::TYPE_WORKTOP);
  branch.Play("soft 戻る; frames 4; soft 戻る; frames 4; expect screen none");
}

// A finger that only pulls the picture about chooses nothing.
TEST(StoreEditTest, ATapOnAnApplianceChangesIt) {
  EditedBranch branch;
  const Ref<SubForm> kitchen = MakeKitchenEdit(branch.shop);
  branch.Open(kitchen);
  branch.Play("key SELECT; frames 8; tap 300 171; frames 8; expect screen 34");
  EXPECT_EQ(kitchen->select_, 1);
  // The drag starts at the very point that was tapped, so the 20 pixels it moves are what keeps
  // screen 34 from opening.
  branch.Play("soft 戻る; frames 8; drag 300 171 320 171 4; frames 8; expect screen 32");
}

// The button to install a floor lies over the one to the chairs.
TEST(StoreEditTest, TakesADoubleTapForOne) {
  EditedBranch branch;
  branch.GetPlayer().AddMoney(MONEY_TYPE_OTHER, 10'000);
  for (const auto& row : DataTables::GetInstance().storePartsList_) row->find_ = Lib::YES;
  const int floor = branch.shop.pattern_[data::ID_FLOOR];
  branch.Open(MakeInteriorEdit(branch.shop));
  branch.Play("key RIGHT; frames 4; key SELECT; frames 4; key RIGHT; frames 4; expect screen 48");
  // The second tap comes one frame after the first and must be dropped, or screen 48 would open.
  // The single tap at the same point further down does open it.
  branch.Play("tap 240 400; frames 1; tap 240 400; frames 6; expect screen 32");
  EXPECT_NE(branch.shop.pattern_[data::ID_FLOOR], floor);
  branch.Play("tap 240 400; frames 4; expect screen 48");
}

// The map waits for the floor, whichever windows were open.
TEST(StoreEditTest, LeadsToTheQueueOnTheMap) {
  EditedBranch branch;
  const Vector<Ptr<ShopChip>>& floors = branch.shop.waitFloors_;
  const int length = floors.Size();
  // A reference into the player's state, so the limit can change while the windows are open. At
  // length the queue is full and SELECT brings a message; at length + 1 the same key leads to the
  // map.
  int& most = branch.GetPlayer().state_[STATE_LINE_FLOOR];
  // Starts from a different focus, so that the check below shows that the way to the map has
  // changed it.
  branch.GetPlayer().mapFocus_ = ShopMap::MODE_MAIN;
  branch.Open(MakeInteriorEdit(branch.shop));
  branch.Open(MakeStoreEdit(branch.shop));
  branch.Play("key RIGHT; frames 4; key SELECT; frames 4; key DOWN; frames 4");
  most = length;
  branch.Play("key SELECT; frames 4; expect screen 1; key SELECT; frames 4");
  most = length + 1;
  branch.Play("key SELECT; frames 20; expect screen none; expect soft 完了");
  EXPECT_EQ(branch.GetPlayer().mapFocus_, ShopMap::MODE_MUSEUM);
  branch.Play("key SELECT; frames 4; expect screen 32");  // the cursor was on the right place
  EXPECT_EQ(floors.Size(), length + 1);
}

class StoreEditPictures : public testing::TestWithParam<const char*> {};

// With all of the shortcuts.
TEST_P(StoreEditPictures, LookAsBefore) {
  EditedBranch branch(GetParam());
  for (const EventFlag flag : {FLAG_OPEN_STRENGTH, FLAG_OPEN_ANALYSIS}) {
    branch.GetPlayer().EventFlagOn(flag);
  }
  for (const auto& bowl : DataTables::GetInstance().bowlList_) bowl->find_ = Lib::YES;
  branch.Open(MakeStoreEdit(branch.shop));
  // Each entry goes on from where the one before stopped, so their order matters. The last two
  // literals join into one entry, which makes four pictures.
  for (const char* const verbs :
       {"frames 1", "key RIGHT; frames 3; key SELECT", "key SELECT",
        "key SOFT2; frames 3; key SOFT2; frames 3; key DOWN; frames 3; key SELECT; frames 3; "
        "key DOWN"}) {
    branch.Play(verbs);
    branch.Shoot(12);
  }
  EXPECT_TRUE(LooksAsBefore(Arrange(branch.pictures, 4), std::string("store_edit_") + GetParam()));
}
INSTANTIATE_TEST_SUITE_P(Languages, StoreEditPictures, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
