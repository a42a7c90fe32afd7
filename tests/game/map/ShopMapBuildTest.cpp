/*
 * Tests what may be built on the museum map and what a building does to its surroundings: free
 * cells, queues, walls and entrances, popularity among neighbours, ways that must stay open, and
 * plots for rivals. Most tests work in a lane that the fixture has emptied. They edit the map
 * first and then call UpdataMapInfo, which derives walls, popularity, reachable buildings and the
 * places where guests appear, so a look at these values before that call would find old ones.
 */
#include <gtest/gtest.h>

#include "game/data/BuildCombo.h"
#include "game/data/ChipModel.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/StoreData.h"
#include "game/map/RivalSite.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

using data::ChipModel;

// The numbers are positions in chipModelList_, and the same numbers are stored as modelID_ in
// chips and buildings.
enum Model : int { FLOOR = 0, PAVEMENT = 1, ENTRANCE = 3, PALM = 9, AQUARIUM = 10, FOOT_BATH = 13 };
constexpr int kBranch = 4;

// A lane of 15 by 9 cells in a corner of the map, with walls all round and nothing in it. Things
// can stand from 2,2 to 12,6.
class ShopMapBuildTest : public testing::Test {
 protected:
  ShopMapBuildTest() {
    // The old shop and entrance go before the chips are retyped, so that nothing is left standing
    // on what becomes bare floor.
    hall_.DestructStore(*hall_.stores_[0]);
    hall_.Destruct(hall_.entrance_[0]->parentChip_->cell_);
    for (ShopChip& chip : hall_.GetMapChips()) {
      // The rectangle includes the ring of walls: columns 0 and 14 and rows 0 and 8 become wall,
      // which leaves 1 to 13 and 1 to 7 as floor.
      const bool isInside = Rect{0, 0, 15, 9}.Contains(chip.cell_);
      chip.baseType_ = isInside ? ShopChip::BASE_TYPE_SHOP_IN : ShopChip::BASE_TYPE_NONE;
      chip.modelID_ = isInside ? FLOOR : PAVEMENT;
      chip.areaIndex_ = -1;
    }
    hall_.UpdataMapInfo();
  }

  static ChipModel& GetModel(Model model) {
    return *DataTables::GetInstance().chipModelList_[model];
  }
  static const data::StoreData& GetBranch() {
    return *DataTables::GetInstance().storeDataList_[kBranch];
  }
  // Puts a finished building down at angle 1. It neither asks CheckBuild nor calls UpdataMapInfo,
  // so a test can place several things and update once.
  ShopBuild& Build(Point cell, Model model) {
    hall_.Build(cell, model, 1, ShopBuild::Stage::Finished);
    return *hall_.GetMapChip(cell)->building_;
  }

  // Has to stay above hall_, whose initializer already reads the player from it.
  BusyGame busy_;
  ShopMap& hall_ = *busy_.game.player_->museumShopMap_;
};

TEST_F(ShopMapBuildTest, BuildingsStandOnTheCellsThatTheyTake) {
  Build({6, 4}, PALM);
  hall_.UpdataMapInfo();
  // Angle 1 adds the cell above the given one, angle 2 the cell to its left. With the palm at 6,4
  // a bench at 6,5 is refused at angle 1, as it needs 6,5 and 6,4, but fits at angle 2 on 6,5 and
  // 5,5. At 2,2 angle 1 would need row 1, which is floor but too near the wall, and at 0,4 angle 2
  // would need column -1.
  const ChipModel& bench = GetModel(ENTRANCE);  // of one cell by two
  const struct {
    const char* what;
    Point cell;
    int angle;
    bool isFree;
  } cases[] = {
      {"a palm behind it", {6, 5}, 1, false},   {"past the palm", {6, 5}, 2, true},
      {"a palm beside it", {7, 4}, 2, false},   {"along the palm", {7, 4}, 1, true},
      {"at the upper wall", {2, 2}, 1, false},  {"one cell off", {2, 3}, 1, true},
      {"at the right wall", {13, 4}, 1, false}, {"partly beside the map", {0, 4}, 2, false},
  };
  for (const auto& test : cases) {
    EXPECT_EQ(hall_.CheckBuild(bench, test.cell, test.angle), test.isFree) << test.what;
  }
  hall_.Build({6, 5}, ENTRANCE, 2, ShopBuild::Stage::Finished);
  EXPECT_TRUE(hall_.GetMapChip({5, 5})->building_);
  EXPECT_EQ(hall_.GetMapChip({6, 4})->building_->modelID_, PALM);
}

// The branch's guests begin to queue below its ticket machine, or on its right when it is turned.
TEST_F(ShopMapBuildTest, ShopsNeedRoomForTheirQueue) {
  // Unturned at 2,2 the branch fills rows 2 to 5 and its queue starts in row 6, the last one where
  // things can stand. One row lower the queue would need row 7. Turned, it fills rows 2 to 6 and
  // queues to the right, so at 9,2 it covers columns 9 to 12 and the queue would need column 13.
  const struct {
    const char* what;
    Point cell;
    bool isTurned, isFree;
  } cases[] = {
      {"with a row to spare", {2, 2}, false, true},
      {"with its front at the wall", {2, 3}, false, false},
      {"turned, it fills all rows", {2, 2}, true, true},
      {"turned, with its front at the wall", {9, 2}, true, false},
      {"over the wall", {9, 2}, false, false},
  };
  for (const auto& test : cases) {
    EXPECT_EQ(hall_.StoreAddCheck(GetBranch(), test.cell, test.isTurned), test.isFree) << test.what;
  }
  StoreInfo& shop = hall_.OpenBranch(hall_.BuildStore({2, 2}, GetBranch()));
  hall_.UpdataMapInfo();
  // An empty queue has a single place to begin. Once that is taken, the cells on its right and
  // left are offered; the branch lies above it, and row 7 below is too near the wall.
  EXPECT_EQ(hall_.GetSetWaitFloorList(shop), Vector<Point>({{3, 6}}));
  shop.AddWaitFloor(*hall_.GetMapChip({3, 6}));
  hall_.UpdataMapInfo();
  EXPECT_EQ(hall_.GetSetWaitFloorList(shop), Vector<Point>({{4, 6}, {2, 6}}));
}

TEST_F(ShopMapBuildTest, ABranchOpensWithWorkersAndRamen) {
  Player& player = Player::GetInstance();
  // The new branch counts as number 1000, which still appears in its name, and the counter then
  // starts again at 0.
  player.buildStoresCount_ = 999;
  // Extra recipes, so that the stock can fill the menu. They are moved rather than copied: the
  // stock shrinks by as many as the menu gains.
  for (int i = 0; i < 5; i++) player.ramenRecipe_.AddElement(BusyGame::MakeRamen(i));
  const int recipes = player.ramenRecipe_.Size();
  const StoreInfo& shop = hall_.OpenBranch(hall_.BuildStore({2, 2}, GetBranch()));
  EXPECT_EQ(shop.name_, player.saveName_ + u" 1000号店");
  EXPECT_EQ(player.buildStoresCount_, 0);
  EXPECT_EQ(shop.menu_.Size(), GetBranch().menuNum_);
  EXPECT_EQ(player.ramenRecipe_.Size(), recipes - GetBranch().menuNum_);
  ASSERT_EQ(shop.clerk_.Size(), 2);
  EXPECT_EQ(shop.clerk_[0]->mainCategory_, HumanClerk::MAIN_CATEGORY_COOKING);
  EXPECT_EQ(shop.clerk_[1]->mainCategory_, HumanClerk::MAIN_CATEGORY_SERVICE);
}

// Wherever one may stand, it is a gap in the wall with a piece of it on both sides.
TEST_F(ShopMapBuildTest, EntrancesTakeThePlaceOfWalls) {
  // An entrance takes the given cell and the one before it. On the right side the first place,
  // 14,2, covers rows 1 and 2 and leaves the corner in row 0; the last, 14,7, covers rows 6 and 7
  // and leaves the corner in row 8.
  const struct {
    int angle;
    Point first, last;
  } sides[] = {
      {0, {2, 0}, {13, 0}}, {1, {14, 2}, {14, 7}}, {2, {2, 8}, {13, 8}}, {3, {0, 2}, {0, 7}}};
  for (const auto& side : sides) {
    const Vector<Point> places = hall_.GetEntranceBuildPos(side.angle);
    ASSERT_FALSE(places.IsEmpty());
    EXPECT_EQ(places.FirstElement(), side.first) << side.angle;
    EXPECT_EQ(places.LastElement(), side.last) << side.angle;
  }
  // Covers rows 3 and 4, so the wall has to go on in rows 2 and 5. A second entrance at 14,5 would
  // need row 4 as well and is no longer offered.
  hall_.Build({14, 4}, ENTRANCE, 1, ShopBuild::Stage::Finished);
  hall_.UpdataMapInfo();
  EXPECT_TRUE(hall_.GetMapChip({14, 2})->IsWall());
  EXPECT_FALSE(hall_.GetMapChip({14, 3})->IsWall());
  EXPECT_FALSE(hall_.GetMapChip({14, 4})->IsWall());
  EXPECT_TRUE(hall_.GetMapChip({14, 5})->IsWall());
  EXPECT_FALSE(hall_.GetMapChip({13, 4})->CheckBuild());  // guests come in here
  EXPECT_FALSE(hall_.GetEntranceBuildPos(1).Contains({14, 5}));
}

// A sheet and a frame for each cell of the lane. Corners are sheet 4; pictures take turns along the
// two near sides, and change beside the entrance.
TEST_F(ShopMapBuildTest, WallsRunRoundTheLane) {
  hall_.GetMapChip({0, 8})->baseType_ = ShopChip::BASE_TYPE_NONE;  // leaves a notch
  Build({14, 5}, ENTRANCE);
  hall_.UpdataMapInfo();
  std::string walls;
  for (int y = 0; y < 9; y++) {
    for (int x = 0; x < 15; x++) {
      const ShopChip& chip = *hall_.GetMapChip({x, y});
      // Adding 100 and cutting the first digit keeps a leading zero: sheet 0, frame 0 gives 100
      // and then "00", sheet 4, frame 7 gives 147 and then "47". This holds while sheet and frame
      // have one digit each.
      walls += chip.IsWall() ? std::to_string(chip.wallSeb_ * 10 + chip.wallFrame_ + 100).substr(1)
                             : "..";
      walls += x < 14 ? ' ' : '\n';
    }
  }
  // The entrance leaves dots in rows 4 and 5 of the right side. By turns the pieces above and
  // below it would show frames 2 and 0, but they show 4 and 1. The notch at the lower left moves
  // the corner up and to the right, with frame 7 where the two walls meet inside.
  EXPECT_EQ(walls,
            "40 00 00 00 00 00 00 00 00 00 00 00 00 00 41\n"
            "30 .. .. .. .. .. .. .. .. .. .. .. .. .. 12\n"
            "30 .. .. .. .. .. .. .. .. .. .. .. .. .. 10\n"
            "30 .. .. .. .. .. .. .. .. .. .. .. .. .. 14\n"
            "30 .. .. .. .. .. .. .. .. .. .. .. .. .. ..\n"
            "30 .. .. .. .. .. .. .. .. .. .. .. .. .. ..\n"
            "30 .. .. .. .. .. .. .. .. .. .. .. .. .. 11\n"
            "43 47 .. .. .. .. .. .. .. .. .. .. .. .. 12\n"
            ".. 43 20 22 20 22 20 22 20 22 20 22 20 22 42\n");
}

// The palm reaches the cells beside it, the aquarium the square round it.
TEST_F(ShopMapBuildTest, BuildingsPleaseEachOther) {
  const ShopBuild &palm = Build({4, 4}, PALM), &lonely = Build({10, 4}, PALM);
  // Sets the values against which UpdateBuildParam measures its changes below.
  hall_.UpdataMapInfo();
  const int ofPalm = GetModel(PALM).GetParam(ChipModel::PRAME_EFFECT_THIS_POPULAR);
  const int ofAquarium = GetModel(AQUARIUM).GetParam(ChipModel::PRAME_EFFECT_THIS_POPULAR);
  const int fromPalm = GetModel(PALM).GetParam(ChipModel::PARAM_EFFECT_POPULAR);
  const int fromAquarium = GetModel(AQUARIUM).GetParam(ChipModel::PARAM_EFFECT_POPULAR);
  EXPECT_EQ(palm.popular_, ofPalm);

  // Touches the palm at 4,4 by a corner only. The aquarium reaches the palm, which gains its
  // effect and the bonus of the pair, while the palm does not reach back, so the aquarium keeps
  // its bare value.
  const ShopBuild& corner = Build({5, 5}, AQUARIUM);
  const Vector<ShopMap::ParamChange> changes = hall_.UpdateBuildParam();
  const int combo = busy_.game.buildComboList_[0]->popular_;
  EXPECT_EQ(palm.popular_, ofPalm + fromAquarium + combo);
  EXPECT_EQ(corner.popular_, ofAquarium);
  // The far palm at 10,4 is not among the changes. The entry for the near one holds the
  // difference, not the new total.
  ASSERT_EQ(changes.Size(), 2);
  EXPECT_EQ(changes[0].building.get(), &palm);
  EXPECT_EQ(changes[0].popular, fromAquarium + combo);

  // Stands beside the palm and right above the first aquarium, so it gains from both. The bonus
  // comes once, from the palm; two aquariums are no pair.
  const ShopBuild& beside = Build({5, 4}, AQUARIUM);
  hall_.UpdataMapInfo();
  EXPECT_EQ(beside.popular_, ofAquarium + fromPalm + fromAquarium + combo);
  EXPECT_EQ(lonely.popular_, ofPalm);
}

// Two buildings are a pair where one reaches the other.
TEST_F(ShopMapBuildTest, EveryPairCanBeFound) {
  const auto canReach = [](const ChipModel& model) {
    // A reach of a single cell does not get beyond the building itself, so such a model cannot be
    // the source of a pair.
    return model.type_ == ChipModel::TYPE_BUILD && ShopBuild::GetReach(model, {}).Size() > 1;
  };
  const auto& models = busy_.game.chipModelList_;
  for (const auto& pair : busy_.game.buildComboList_) {
    // Tries every source with every target, and the order matters: the source is the one that
    // reaches. A pair in the table that no two models could form fails here under its name.
    EXPECT_TRUE(std::ranges::any_of(models, [&](const auto& source) {
      return canReach(*source) && std::ranges::any_of(models, [&](const auto& target) {
               return target->type_ == ChipModel::TYPE_BUILD && pair->Combo(*target, *source);
             });
    })) << ToUtf8(pair->name_);
  }
}

// A row of palms closes the hall but for one cell.
TEST_F(ShopMapBuildTest, TheLastWayToABranchStaysOpen) {
  Build({14, 4}, ENTRANCE);
  StoreInfo& shop = hall_.OpenBranch(hall_.BuildStore({2, 2}, GetBranch()));
  shop.AddWaitFloor(*hall_.GetMapChip({3, 6}));
  // Column 9 is filled from wall to wall except for row 5, so 9,5 is the one way from the entrance
  // on the right to the queue on the left. The cell is free, yet a palm there is refused while the
  // branch stands. At 11,6 guests can walk round it.
  for (const int row : {1, 2, 3, 4, 6, 7}) Build({9, row}, PALM);
  hall_.UpdataMapInfo();
  EXPECT_FALSE(hall_.CheckBuild(GetModel(PALM), {9, 5}, 1));
  EXPECT_TRUE(hall_.CheckBuild(GetModel(PALM), {11, 6}, 1));
  hall_.DestructStore(shop);
  hall_.UpdataMapInfo();
  EXPECT_TRUE(hall_.CheckBuild(GetModel(PALM), {9, 5}, 1)) << "nobody lives there";
}

TEST_F(ShopMapBuildTest, NobodyReachesABuildingBehindOthers) {
  const ShopBuild& bath = Build({5, 4}, FOOT_BATH);
  // Leaves 5,5 as the last side from which the bath can be reached. With a palm there too, the
  // bath still stands, but it drops out of the list of facilities and its popularity falls to 0.
  for (const Point cell : {Point{4, 4}, {6, 4}, {5, 3}}) Build(cell, PALM);
  hall_.UpdataMapInfo();
  EXPECT_EQ(hall_.GetBuildChip(ChipModel::BUILD_TYPE_FACILITY).Size(), 1);
  EXPECT_GT(bath.popular_, 0);
  Build({5, 5}, PALM);
  hall_.UpdataMapInfo();
  EXPECT_TRUE(hall_.GetBuildChip(ChipModel::BUILD_TYPE_FACILITY).IsEmpty());
  EXPECT_EQ(bath.popular_, 0);
}

TEST_F(ShopMapBuildTest, ABuildingTakesItsTime) {
  hall_.Build({5, 4}, PALM, 1);
  hall_.UpdataMapInfo();
  // Runs one frame less than the building time: with a time of 10 it would be nine frames, and the
  // tenth below finishes the work. Until then the building is missing from builds_.
  for (int tick = 1; tick < GetModel(PALM).buildTime_; tick++) hall_.Frame();
  EXPECT_TRUE(hall_.builds_.IsEmpty());
  hall_.Frame();
  ASSERT_EQ(hall_.builds_.Size(), 1);
  EXPECT_GT(hall_.builds_[0]->popular_, 0);
  hall_.Destruct({5, 4});
  hall_.UpdataMapInfo();
  EXPECT_TRUE(hall_.builds_.IsEmpty());
  EXPECT_TRUE(hall_.GetMapChip({5, 4})->CheckBuild());
}

// A run of cells ends with its edge.
TEST_F(ShopMapBuildTest, GuestsComeFromAllFourEdges) {
  // With pavement everywhere each edge is one unbroken run. If runs went on round the corners,
  // there would be fewer than four.
  for (ShopChip& chip : hall_.GetMapChips()) chip.modelID_ = PAVEMENT;
  hall_.UpdataMapInfo();
  ASSERT_EQ(hall_.appearPos_.Size(), 4);
  for (int edge = 0; edge < 4; edge++) {
    const Size size = hall_.GetSize();
    // Even edges have a place for each row, odd ones for each column.
    EXPECT_EQ(hall_.appearPos_[edge].Size(), edge % 2 == 0 ? size.Height : size.Width);
  }
}

// His front lies on the pavement, so that a plot on its other side has another plan.
TEST(ShopMapRivalTest, ARivalNeedsAllCellsOfHisShop) {
  BusyGame busy;
  ShopMap& street = *busy.game.player_->museumShopMap_;
  const Vector<Point> plots = street.GetEnemyApperPos();
  ASSERT_EQ(plots.Size(), 20);
  RivalSite site{
      busy.game.enemyStoreList_[0].get(), busy.game.storeDataList_[5].get(), {23, 4}, true};
  EXPECT_EQ(site.GetArea(), (Rect{22, 4, 4, 4}));
  ASSERT_TRUE(street.CheckApperEnemyStore(site));
  const StoreInfo& rival = street.BuildEnemyStore(site);
  street.UpdataMapInfo();
  EXPECT_TRUE(rival.IsEnemyStore());
  EXPECT_EQ(rival.area_, site.GetArea());
  EXPECT_EQ(street.GetStore({22, 7}).get(), &rival);
  // Four plots are gone, as many as the rows he covers.
  EXPECT_EQ(street.GetEnemyApperPos().Size(), plots.Size() - 4);
  // He covers rows 4 to 7, and the same shop of four rows is tried again from other rows. From 3
  // it would take 3 to 6, from 7 it would take 7 to 10, and both meet him. From 11 it ends in row
  // 14, just before the path; from 12 it would need row 15.
  const struct {
    const char* what;
    int row;
    bool isFree;
  } cases[] = {{"over his first row", 3, false},
               {"over his last one", 7, false},
               {"past him", 8, true},
               {"up to the path", 11, true},
               {"across the path", 12, false},
               {"past the end", 22, false}};
  for (const auto& test : cases) {
    site.plot.Y = test.row;
    EXPECT_EQ(street.CheckApperEnemyStore(site), test.isFree) << test.what;
  }
}

TEST(ShopMapRivalTest, WhenHeHasLeftTheStreetIsAsBefore) {
  BusyGame busy;
  ShopMap& street = *busy.game.player_->museumShopMap_;
  const ByteArray before = SaveBytes(street);
  const int people = People::GetInstance().GetClerks().Size();
  StoreInfo& rival =
      street.BuildEnemyStore(*RivalSite::Find(street, *busy.game.enemyStoreList_[0]));
  street.UpdataMapInfo();
  // Makes sure that a rival shows in the saved bytes at all, or the comparison after he has left
  // would prove nothing.
  EXPECT_NE(SaveBytes(street), before);
  street.CloseStore(rival);
  street.UpdataMapInfo();
  EXPECT_EQ(SaveBytes(street), before);
  EXPECT_EQ(People::GetInstance().GetClerks().Size(), people);
}

}  // namespace
}  // namespace brothwick
