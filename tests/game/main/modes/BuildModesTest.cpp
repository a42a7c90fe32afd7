/*
 * Plays the modes in which the player builds, moves and removes things on the lane, by keys and by
 * finger. The tests start a mode on the form, steer it with short scripts through Play and Select,
 * and compare a Company taken before with one taken after, so that a refused step must leave
 * everything as it was. The fixture provides the money, the pieces and a lane with one branch. The
 * modes act on the same player, lane and tables that the tests read directly.
 */
#include <functional>
#include <gtest/gtest.h>

#include "game/player/Furnishing.h"
#include "game/screens/shops/BuildMenu.h"
#include "game/screens/shops/ChipInfo.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

// All that building can change.
struct Company {
  // Goes through the tables and the map in their fixed order, so that two snapshots can be
  // compared entry by entry. The members with initializers below are read before this body runs.
  Company() {
    const DataTables& tables = DataTables::GetInstance();
    for (const auto& model : tables.chipModelList_) pieces.push_back(model->GetNum());
    for (const auto& kind : tables.storeDataList_) pieces.push_back(kind->GetNum());
    for (const auto& equip : tables.storeEquipList_) pieces.push_back(equip->GetNum());
    for (const ShopChip& chip : RunningLane::GetLane().GetMapChips()) {
      // Each cell adds four numbers, with -1 where there is no building or no shop, so an empty
      // cell can't be taken for model 0.
      cells.push_back(chip.building_ ? chip.building_->modelID_ : -1);
      cells.push_back(chip.store_ ? chip.store_->info_->dataModelID_ : -1);
      cells.push_back(chip.waitFloor_ ? 1 : 0);
      cells.push_back(chip.floorIndex_);
    }
  }
  // Defaulted, so a member added later is compared without further work.
  bool operator==(const Company&) const = default;

  int64_t money = Player::GetInstance().GetMoney();
  int branches = Player::GetInstance().buildStoresCount_;
  Vector<Ref<RamenRecipe>> book = Player::GetInstance().ramenRecipe_;
  std::vector<int> pieces, cells;
};

// The lane's only branch covers 13,11 to 17,14, and its queue stands on 14,15.
class BuildModesTest : public testing::Test, protected RunningLane {
 protected:
  BuildModesTest() {
    GetPlayer().AddMoney(MONEY_TYPE_OTHER, 5000);
    // The two aquariums and the single plan for a branch are what the tests below count on.
    GetModel(AQUARIUM).SetNum(2);
    GetBranch().SetNum(1);
  }

  static const ShopChip& At(Point cell) { return *GetLane().GetMapChip(cell); }
  // Counts by ownBuilding_, so that an entrance, which covers more than one cell, counts once.
  // building_ is what the tests ask when they want to know what covers a cell.
  static int Count(Row model) {
    int count = 0;
    for (const ShopChip& chip : GetLane().GetMapChips()) {
      count += chip.ownBuilding_ && chip.ownBuilding_->modelID_ == model;
    }
    return count;
  }
  static int CountFloor(Row model) {
    return static_cast<int>(
        std::ranges::count(GetLane().GetMapChips(), model, &ShopChip::floorIndex_));
  }
};

TEST_F(BuildModesTest, ABuildingTakesMoneyAndAPieceOrNothing) {
  const int cost = GetModel(AQUARIUM).buildCost_;
  const struct {
    const char* what;
    Point cell;
    int64_t money;
    int pieces;
    bool isBuilt;
  } cases[] = {
      {"on free floor", {8, 12}, cost, 1, true},
      {"on that one", {8, 12}, cost, 1, false},
      {"in the branch", {14, 12}, cost, 1, false},
      {"where its queue goes on", {14, 16}, cost, 1, false},
      {"in the wall", {4, 12}, cost, 1, false},
      {"out in the garden", {5, 6}, cost, 1, false},
      {"a coin short", {8, 14}, cost - 1, 1, false},
      {"without a piece", {8, 14}, cost, 0, false},
  };
  form->BuildMode(GetModel(AQUARIUM));
  const int date = data.date_.second;
  for (const auto& test : cases) {
    // Money and pieces are set before the snapshot is taken, so that only the Select can make a
    // difference.
    GetPlayer().AddMoney(MONEY_TYPE_OTHER, test.money - GetPlayer().GetMoney());
    GetModel(AQUARIUM).SetNum(test.pieces);
    const Company before;
    Select(test.cell);
    EXPECT_EQ(Company() != before, test.isBuilt) << test.what;
    // For a refusal the comparison says it all: no money, piece or cell has changed.
    if (!test.isBuilt) continue;
    EXPECT_EQ(At(test.cell).building_->modelID_, AQUARIUM) << test.what;
    EXPECT_EQ(GetPlayer().GetMoney(), 0) << test.what;
    EXPECT_EQ(GetModel(AQUARIUM).GetNum(), 0) << test.what;
  }
  EXPECT_EQ(data.date_.second, date);  // it stands still
}

TEST_F(BuildModesTest, BuildingBeginsWhereThereIsRoom) {
  int built = 0;
  // Neither cell can be built on, so the mode has to move the cursor by itself for SELECT to
  // succeed. The two pieces of the fixture are just enough for both rounds.
  for (const Point cell : {Point{5, 6}, Point{14, 12}}) {  // the garden, the branch
    PointAt(cell);
    form->BuildMode(GetModel(AQUARIUM));
    Play("frames 3; key SELECT; frames 2; key SOFT2; frames 3");
    EXPECT_EQ(Count(AQUARIUM), ++built);
  }
}

TEST_F(BuildModesTest, TheCursorNeverLeavesTheMap) {
  form->BuildMode(GetModel(AQUARIUM));
  for (const char* const key : {"DOWN", "LEFT", "UP", "RIGHT"}) {
    // Each key starts from the same cell and is held long enough to run into the edge.
    PointAt({8, 12});
    Play("hold " + std::string(key) + " 80");
    EXPECT_TRUE(GetLane().GetMapChip(form->GetPointer().GetCell())) << key;
  }
}

// Without a way back the key would ask whether to end the game.
TEST_F(BuildModesTest, TheBackKeyLooksRoundAgain) {
  const struct {
    const char* what;
    // Kept as functions, because each mode may only start when its turn comes, after the one
    // before has been left.
    std::function<void()> start;
  } cases[] = {
      {"a building", [&] { form->BuildMode(GetModel(AQUARIUM)); }},
      {"a floor", [&] { form->BuildMode(GetModel(BOARDS)); }},
      {"a branch", [&] { form->StoreBuildMode(GetBranch()); }},
      {"removal", [&] { form->DestructMode(); }},
      {"moving", [&] { form->ReplaceMode(); }},
      {"the other map", [&] { Play("soft 地図"); }},
      {"the sales", [&] { Play("key 3"); }},
  };
  for (const auto& test : cases) {
    test.start();
    Play("frames 5");
    // Without this a start that did nothing would pass the check after the key as well.
    EXPECT_FALSE(IsLookingRound()) << test.what;
    Play("key BACK; frames 5");
    EXPECT_TRUE(IsLookingRound()) << test.what;
  }
}

// What he can't do is said at once, though a guest has news and time stands still. A list over the
// map is never hidden: the notice waits.
TEST_F(BuildModesTest, NoticesAreSeen) {
  const auto buildWithoutPiece = [&] {
    // Without a piece the Select is refused, and the refusal brings a notice of its own.
    GetModel(AQUARIUM).SetNum(0);
    form->BuildMode(GetModel(AQUARIUM));
    Select({8, 12});
  };
  const struct {
    const char* what;
    std::function<void()> start;
    bool isTold;
  } cases[] = {
      {"building", buildWithoutPiece, true},
      {"the other map", [&] { Play("soft 地図"); }, false},
      {"the sales", [&] { Play("key 3"); }, false},
  };
  Popups& popups = Popups::GetInstance();
  for (const auto& test : cases) {
    // The news of a guest is queued first, so the notice has something in front of it.
    popups.AddLvupPopup({0, {}, {1, 1, 1}});
    test.start();
    popups.AddPopup(u"!");
    Play("frames 200");
    // After 200 frames a notice that was told has gone again, so nothing may be shown. Under a
    // list it must still be there, waiting.
    EXPECT_EQ(popups.IsPopupShown(Popups::Place::Elsewhere), !test.isTold) << test.what;
    // Leaves the list and gives whatever waited the time to pass, so that the next case begins
    // without it.
    Play("key BACK; frames 400");
  }
}

TEST_F(BuildModesTest, ARefusalEndsWithBuilding) {
  for (const char* const key : {"BACK", "ASTERISK"}) {
    // Set to 0 in each round, to be refused again with the second key.
    GetModel(AQUARIUM).SetNum(0);
    form->BuildMode(GetModel(AQUARIUM));
    Select({8, 12});
    EXPECT_TRUE(Popups::GetInstance().IsPopupShown(Popups::Place::Elsewhere));
    Play("key " + std::string(key) + "; frames 2");
    EXPECT_FALSE(Popups::GetInstance().IsPopupShown(Popups::Place::Elsewhere)) << key;
  }
}

// Each time he logs out. A branch without its queue is none yet.
TEST_F(BuildModesTest, WhatIsFinishedIsKept) {
  // The form hands over its state before it is saved, and the new form is made only after loading,
  // so that it starts from what was kept and not from what was in memory.
  const auto logOut = [&] {
    form->Remember();
    data.SaveRemembered();
    data.LoadGame({0, SaveKind::Auto});
    form = MakeRef<GameForm>();
    game.forms.ChangeCurrentForm(form);
    Play("frames 10");
  };
  form->BuildMode(GetModel(AQUARIUM));
  Select({8, 17});
  const Company built;
  logOut();
  EXPECT_EQ(Count(AQUARIUM), 1);
  EXPECT_EQ(GetPlayer().GetMoney(), built.money);

  form->Push(u"A window in which he buys one, and chooses a branch");
  // One aquarium has been built and one is left, so this makes 2. That number must survive the
  // logout although the branch chosen after it doesn't.
  GetModel(AQUARIUM).Add(1);
  form->StoreBuildMode(GetBranch());
  Play("frames 10; key SELECT; frames 5");
  // Puts the branch on the map but gives it no queue, so it is still unfinished when he logs out.
  Select({6, 11});
  ASSERT_EQ(GetLane().stores_.Size(), 2);
  logOut();
  EXPECT_EQ(GetLane().stores_.Size(), 1);
  EXPECT_EQ(GetModel(AQUARIUM).GetNum(), 2);
}

TEST_F(BuildModesTest, TheLastEntranceStays) {
  // Runs through both sides of the rule. The only entrance can't be removed, and a cell in the
  // middle of the floor takes none. Once a second one stands at 19,12 the first can go, and then
  // the second is the last and stays.
  const Point first = GetLane().entrance_[0]->parentChip_->cell_, second{19, 12};
  form->DestructMode();
  Select(first);
  EXPECT_EQ(Count(ENTRANCE), 1);
  form->BuildMode(GetModel(ENTRANCE));
  Select({8, 12});
  EXPECT_EQ(Count(ENTRANCE), 1);
  Select(second);
  EXPECT_EQ(Count(ENTRANCE), 2);
  form->DestructMode();
  Select(first);
  Select(second);
  EXPECT_EQ(Count(ENTRANCE), 1);
  EXPECT_TRUE(At(second).building_);
}

// A second row of it costs only what is new.
TEST_F(BuildModesTest, FloorsFillARectangle) {
  const int cost = GetModel(BOARDS).buildCost_;
  form->BuildMode(GetModel(BOARDS));
  const Company before;
  // Sets only the first corner. Nothing is laid or paid until the second, which the comparison
  // below makes sure of.
  Select({6, 12});
  PointAt({8, 13});
  Play("frames 2");
  EXPECT_EQ(Company(), before);
  Select({8, 13});
  // From 6,12 to 8,13 are 3 by 2 cells.
  EXPECT_EQ(CountFloor(BOARDS), 6);
  EXPECT_EQ(GetPlayer().GetMoney(), before.money - 6 * cost);
  // The corners come in the opposite order this time. The area is 3 by 3 cells, of which 6 have
  // these boards already, so only 3 more are paid.
  Select({8, 14});
  Select({6, 12});
  EXPECT_EQ(CountFloor(BOARDS), 9);
  EXPECT_EQ(GetPlayer().GetMoney(), before.money - 9 * cost);

  // Enough for one cell, while the row needs two. It is laid as a whole or not at all, so the
  // money stays.
  GetPlayer().AddMoney(MONEY_TYPE_OTHER, cost - GetPlayer().GetMoney());
  Select({6, 16});
  Select({7, 16});
  EXPECT_EQ(CountFloor(BOARDS), 9);
  EXPECT_EQ(GetPlayer().GetMoney(), cost);
}

// The drag shows what it would be, and another tap pays for it.
TEST_F(BuildModesTest, AFingerDrawsAFloor) {
  form->BuildMode(GetModel(BOARDS));
  PointAt({8, 14});
  Play("frames 2");
  const Company before;
  // The cursor is there already, so this tap sets the first corner. The next one on the same cell
  // closes a rectangle of a single cell.
  Play("tap " + ToPixel({8, 14}) + "; frames 3");
  EXPECT_EQ(Company(), before);
  Play("tap " + ToPixel({8, 14}) + "; frames 3");
  EXPECT_EQ(CountFloor(BOARDS), 1);
  Play("drag " + ToPixel({8, 14}) + " " + ToPixel({9, 15}) + " 10; frames 3");
  EXPECT_EQ(CountFloor(BOARDS), 1);
  Play("tap " + ToPixel({9, 15}) + "; frames 3");
  // The 2 by 2 cells include the one laid before, so 3 are new and 4 are paid in all.
  EXPECT_EQ(CountFloor(BOARDS), 4);
  EXPECT_EQ(GetPlayer().GetMoney(), before.money - 4 * GetModel(BOARDS).buildCost_);
}

// The first tap brings the cursor, the second one builds.
TEST_F(BuildModesTest, AFingerBuildsOnlyUnderTheCursor) {
  PointAt({8, 12});
  form->BuildMode(GetModel(AQUARIUM));
  Play("frames 2");
  // Taken after the mode has started, so that the first tap is the only thing that could change
  // it.
  const Company before;
  Play("tap " + ToPixel({9, 14}) + "; frames 20");
  EXPECT_EQ(Company(), before);
  Play("tap " + ToPixel({9, 14}) + "; frames 3");
  EXPECT_TRUE(At({9, 14}).building_);
  EXPECT_EQ(Count(AQUARIUM), 1);
}

// The menu opens in the same frame, and leads to a building.
TEST_F(BuildModesTest, ATapEndsWithItsFrame) {
  PointAt({8, 12});
  const Company before;
  Canvas::GetInstance().KeyClick(KEY_SOFT2);
  // Goes straight to the surface manager, with no frame played between the key and the finger. The
  // finger lifts when the menu is already open, and must not build once the mode starts.
  Canvas::GetInstance().GetSurfaceManager()->OnReceiveTouchEvent(
      {.action = MotionEvent::ACTION_DOWN, .pointers = {{.x = 240, .y = 300}}});
  Touch(MotionEvent::ACTION_UP, {{240, 300}});
  ASSERT_FALSE(form->Active());
  form->BuildMode(GetModel(AQUARIUM));
  Play("frames 4; key SOFT2; frames 4");
  ASSERT_TRUE(form->Active());
  EXPECT_EQ(Company(), before);
}

// The map moves while he holds the cursor at its edge: over a button, too, but not once he has let
// go there, or when a window has come between.
TEST_F(BuildModesTest, AFingerHoldsTheCursorUntilItLetsGo) {
  constexpr Point kButton{450, 440};
  // The map counts as moving if the view differs after two frames, so each call also lets time
  // pass.
  const auto hasMoved = [&] {
    const Rect view = form->GetCamera().GetView();
    Play("frames 2");
    return form->GetCamera().GetView() != view;
  };
  for (const bool isInterrupted : {false, true}) {
    form->DestructMode();
    PointAt({8, 12});
    Play("frames 2");
    // Touches are given in pixels of the screen, so the place in the window is multiplied by
    // kUnit.
    const Point cursor = form->GetCamera().ToWindow(MapBase::GetCellCenter({8, 12})) * kUnit;
    Touch(MotionEvent::ACTION_DOWN, {cursor});
    // A step halfway, so that the finger drags the cursor along and doesn't jump to the button.
    Touch(MotionEvent::ACTION_MOVE, {(cursor + kButton) / 2});
    Touch(MotionEvent::ACTION_MOVE, {kButton});
    EXPECT_TRUE(hasMoved());
    // The window opens while the finger is down and is closed only after it has lifted, so the
    // form has to forget the drag without seeing its end.
    if (isInterrupted) form->Push(u"!");
    Play("frames 4");
    Touch(MotionEvent::ACTION_UP, {kButton});
    if (isInterrupted) Play("key SELECT; frames 4");
    ASSERT_TRUE(form->Active());
    EXPECT_FALSE(hasMoved()) << isInterrupted;
  }
}

TEST_F(BuildModesTest, ADoubleTapTakesOnlyTheBuilding) {
  GetLane().GetMapChip({8, 12})->floorIndex_ = BOARDS;
  const Company before;
  GetLane().Build({8, 12}, AQUARIUM, 1, ShopBuild::Stage::Finished);
  GetLane().UpdataMapInfo();
  // Build on the lane takes no piece, so it is taken here. The removal gives it back, 2 to 1 to 2,
  // and only then does the company equal the snapshot with bare boards.
  GetModel(AQUARIUM).Add(-1);
  form->DestructMode();
  Select({8, 12});
  EXPECT_EQ(Company(), before);
  // Presses that follow so quickly still belong to the first one and must spare the floor. After
  // the 40 frames below they count again.
  Play("key SELECT; frames 2; key SELECT; frames 2");
  EXPECT_EQ(Company(), before);
  Play("frames 40; key SELECT; frames 2; key SELECT; frames 2");
  EXPECT_EQ(At({8, 12}).floorIndex_, -1);
}

// Its layout and its ramen come back. Its own appliances go with it, because the next branch will
// bring them; what was added comes back. The month is paid, and what is gone of its funds.
TEST_F(BuildModesTest, ABranchGoesOnlyWhenThePlayerIsSure) {
  data::StoreEquip &small = *data.storeEquipList_[0], &large = *data.storeEquipList_[3];
  // Counted before the exchange, as the number that must be there again after the branch is gone.
  const int had = small.GetNum();
  large.Add(1);
  ShopChip& stove = *GetLane().stores_[0]->equipChips_[0];
  ASSERT_EQ(Furnishing::Install(*stove.store_->equip_, large), Furnishing::Result::Done);
  StoreInfo& branch = *GetLane().stores_[0];
  branch.monthly_ = {.income = 5000, .costRamen = 100, .costClerk = 50};
  branch.escapeMoney_ = branch.escapeMoneyMax_ / 2;  // to fill them up would cost 1500
  form->DestructMode();
  const Company before;
  Select({14, 12});
  // The answer no is chosen at first, so SELECT alone changes nothing. LEFT goes over to yes.
  Play("key SELECT; frames 4");  // no
  EXPECT_EQ(Company(), before);
  Select({14, 12});
  Play("key LEFT; frames 2; key SELECT; frames 4");
  EXPECT_TRUE(GetLane().stores_.IsEmpty());
  EXPECT_FALSE(At({14, 15}).waitFloor_);
  EXPECT_EQ(GetBranch().GetNum(), 2);
  EXPECT_EQ(small.GetNum(), had);
  EXPECT_EQ(large.GetNum(), 1);
  // The costs of the month are 100 + 50, and half of the 1500 makes 750, together 900. The income
  // of 5000 adds nothing to it.
  EXPECT_EQ(GetPlayer().GetMoney(), before.money - 900);
}

TEST_F(BuildModesTest, AMovedBuildingStandsOnce) {
  GetLane().Build({8, 12}, AQUARIUM, 1, ShopBuild::Stage::Finished);
  GetLane().UpdataMapInfo();
  const Point entrance = GetLane().entrance_[0]->parentChip_->cell_;
  const Company before;
  const struct {
    const char* what;
    Row model;
    Point from, to;
    bool isMoved;
  } cases[] = {
      {"onto itself", AQUARIUM, {8, 12}, {8, 12}, false},
      {"into the branch", AQUARIUM, {8, 12}, {14, 12}, false},
      {"next to it", AQUARIUM, {8, 12}, {9, 12}, true},
      {"an entrance onto a part of itself", ENTRANCE, entrance, entrance - Point{0, 1}, false},
      {"the only entrance", ENTRANCE, entrance, {19, 12}, true},
  };
  for (const auto& test : cases) {
    form->ReplaceMode();
    Select(test.from);
    Select(test.to);
    // A move that fails must put the thing back where it was, and one that succeeds must not leave
    // a second one behind.
    EXPECT_EQ(Count(test.model), 1) << test.what;
    const Point place = test.isMoved ? test.to : test.from;
    ASSERT_TRUE(At(place).building_) << test.what;
    EXPECT_EQ(At(place).building_->modelID_, test.model) << test.what;
  }
  // The cells do differ after the moves, so only the money and the pieces are compared.
  EXPECT_EQ(Company().money, before.money);
  EXPECT_EQ(Company().pieces, before.pieces);
}

TEST_F(BuildModesTest, ABranchOpensWithItsQueue) {
  form->StoreBuildMode(GetBranch());
  const Company before;
  Select({6, 11});
  ASSERT_EQ(GetLane().stores_.Size(), 2);
  // Giving up before the queue is laid takes the branch off the map again, so the whole company is
  // as before.
  Play("key SOFT2; frames 3");  // gives it up
  EXPECT_EQ(Company(), before);

  Play("key SOFT1; frames 2");  // turned
  Select({6, 11});
  ASSERT_EQ(GetLane().stores_.Size(), 2);
  const StoreInfo& branch = *GetLane().stores_[1];
  // Turned, it is 4 wide and 5 high, where the branch that stands is 5 wide and 4 high.
  EXPECT_EQ(branch.area_, (Rect{6, 11, 4, 5}));
  // Lies inside the new branch, so no queue can stand there.
  Select({6, 12});
  EXPECT_TRUE(branch.waitFloors_.IsEmpty());
  // The list is asked for anew for each floor, because the first one changes where the next can
  // go.
  for (int floor = 0; floor < 2; floor++) Select(GetLane().GetSetWaitFloorList(branch)[0]);
  EXPECT_EQ(branch.waitFloors_.Size(), 2);
  // Takes back the last floor only, which leaves one, enough to finish with.
  Play("key ASTERISK; frames 3");
  EXPECT_EQ(branch.waitFloors_.Size(), 1);
  EXPECT_EQ(GetBranch().GetNum(), 1);
  // The same key that turned the branch before it was placed now finishes it. Only here is the
  // plan used up, and the two clerks are there.
  Play("key SOFT1; frames 3");
  EXPECT_EQ(GetBranch().GetNum(), 0);
  EXPECT_EQ(branch.clerk_.Size(), 2);
  EXPECT_EQ(GetPlayer().GetMoney(), before.money);
  Play("read; frames 20");
  EXPECT_EQ(form->GetPointer().GetCell(), branch.GetTicketChip()->cell_) << "to look at its menu";
}

TEST_F(BuildModesTest, AQueueGrowsAsFarAsTheCompanyMay) {
  StoreInfo& branch = *GetLane().stores_[0];
  // The limit counts the floor that is there already, so two more can be added.
  GetPlayer().state_[STATE_LINE_FLOOR] = 3;
  form->AddWaitFloorMode(branch);
  // Not next to the queue, so it is refused.
  Select({8, 12});
  EXPECT_EQ(branch.waitFloors_.Size(), 1);
  Select({14, 16});
  // Giving up takes back the floor that was just added, so the queue is at 1 again.
  Play("key SOFT2; frames 3");
  EXPECT_EQ(branch.waitFloors_.Size(), 1);
  const int changes = GetLane().GetChanges();
  Select({14, 16});
  EXPECT_GT(GetLane().GetChanges(), changes) << "the ground is drawn anew";
  Play("frames 3; key SELECT; frames 2");  // the cursor has gone straight on
  ASSERT_EQ(branch.waitFloors_.Size(), 3);
  EXPECT_EQ(branch.waitFloors_[2]->cell_, (Point{14, 17}));
  Play("frames 3; expect screen 32; soft 戻る; frames 4; expect screen none");
  form->AddWaitFloorMode(branch);
  Play("frames 2");
  // Next to the end of the queue and free, so that only the limit of 3 can refuse it.
  Select({14, 18});
  EXPECT_EQ(branch.waitFloors_.Size(), 3);
}

// What is to come blinks: ten frames it is there, ten it is not.
TEST_F(BuildModesTest, LooksAsBefore) {
  std::vector<host::Picture> pictures;
  const auto photograph = [&](const std::string& verbs) {
    Play(verbs);
    pictures.push_back(host.TakePicture());
  };
  form->Push(MakeBuildMenu());
  photograph("frames 5; key LEFT; frames 4");
  Play("key SOFT2; frames 4");
  GetLane().Build({8, 12}, FOOT_BATH, 1, ShopBuild::Stage::Finished);
  GetLane().UpdataMapInfo();
  form->Push(MakeChipInfo(*At({8, 12}).building_));
  photograph("frames 4");
  Play("key SOFT2; frames 4");
  PointAt({9, 13});
  HumanCustomer& guest =
      data.people_.AddCustomer(*data.customerList_[0], GetLane(), MapBase::GetCellCenter({10, 14}));
  guest.SetFukidashi({data::ID_IIKAORI}, 1);  // would hide the cursor
  form->BuildMode(GetModel(AQUARIUM));
  // The number of frames decides which half of the blinking is photographed: ten more or fewer
  // would show the other half.
  photograph("frames 22");
  // The guest and his bubble would be in the pictures that follow.
  data.people_.RemoveCustomers(GetLane());
  form->StoreBuildMode(GetBranch());
  PointAt({12, 12});
  photograph("frames 22");
  form->BuildMode(GetModel(BOARDS));
  Play("frames 4");
  // Sets only the first corner, so the picture shows the rectangle to 8,14 as it would be, not a
  // finished floor.
  Select({6, 12});
  PointAt({8, 14});
  photograph("frames 4");
  form->AddWaitFloorMode(*GetLane().stores_[0]);
  PointAt({14, 16});
  photograph("frames 22");
  EXPECT_TRUE(brothwick::LooksAsBefore(Arrange(pictures, 3), "build"));
}

}  // namespace
}  // namespace brothwick
