/*
 * Plays up to 200 random deeds on the lane for each of four seeds and checks that nothing the
 * company owns gets lost. Act counts everything in one Inventory before a deed and in another
 * after it, and compares the two. Watch then lets time pass with guests about, provided that no
 * mode is open, and asks the Inspector after each frame. A mode that Choose opens stays open for
 * later calls of Act, which then build in it until they leave it.
 */
#include <gtest/gtest.h>
#include <random>

#include "game/data/HideArea.h"
#include "game/data/Region.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/Inspector.h"
#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

// All that the company owns, wherever it is. A branch is its own once it has opened.
struct Inventory {
  Inventory() {
    const DataTables& tables = DataTables::GetInstance();
    std::map<int, int> standing, open;
    // Recipes kept by the player and those on the menus of his shops go into one sum, so a ramen
    // that moves between them changes nothing.
    ramen = Player::GetInstance().ramenRecipe_.Size();
    for (const Ref<ShopMap>& map : Player::GetInstance().GetShopMaps()) {
      for (const ShopChip& chip : map->GetMapChips()) {
        if (chip.ownBuilding_) {
          standing[chip.ownBuilding_->modelID_]++;
          worth += chip.ownBuilding_->GetModel().buildCost_;
        }
        if (chip.floorIndex_ != -1) worth += tables.chipModelList_[chip.floorIndex_]->buildCost_;
      }
      for (const Ref<StoreInfo>& shop : map->stores_) {
        if (shop->IsEnemyStore()) continue;
        ramen += shop->menu_.Size();
        longestQueue = std::max(longestQueue, shop->waitFloors_.Size());
        // A clerk is the sign that a branch has opened. Until then its piece still lies in stock,
        // and counting it here as well would make one too many.
        if (!map->IsMainShop() && !shop->clerk_.IsEmpty()) open[shop->dataModelID_]++;
      }
    }
    for (const auto& model : tables.chipModelList_) {
      if (!model->noNumLimit_) continue;
      // Stock and what stands are added up, so that building keeps the sum: 3 in stock and 0
      // standing become 2 and 1, still 3. Kinds without the flag are neither compared nor held to
      // zero.
      pieces.push_back(model->GetNum() + standing[model->id_]);
      // As least begins at 0, it stays there unless some stock has fallen below zero, which is
      // what Act looks for.
      least = std::min(least, model->GetNum());
    }
    for (const auto& kind : tables.storeDataList_) {
      pieces.push_back(kind->GetNum() + open[kind->id_]);
      least = std::min(least, kind->GetNum());
    }
  }

  int64_t money = Player::GetInstance().GetMoney();
  int64_t worth = 0;        // of all that stands there
  std::vector<int> pieces;  // of each kind that is counted
  int least = 0;            // in stock
  int ramen = 0, longestQueue = 0;
};

// Builds, moves and pulls down through the map screen, without a thought, while guests come and go.
// Equal seeds do the same.
class RestlessBuilder : public RunningLane {
 public:
  explicit RestlessBuilder(int seed) : dice_(seed) {
    Lib::SetSeed(seed);
    GetPlayer().EventFlagOn(FLAG_OPEN_CREATE);
    GetPlayer().AddMoney(MONEY_TYPE_OTHER, 100'000);
    GetPlayer().state_[STATE_LINE_FLOOR] = 4;
    GetPlayer().GetMainShopInfo().AddMenu(BusyGame::MakeRamen());
    for (int i = 0; i < 6; i++) GetPlayer().ramenRecipe_.AddElement(BusyGame::MakeRamen());
    for (const auto& model : data.chipModelList_) {
      model->SetNum(3);
      if (model->IsFloor()) model->find_ = Lib::NO;  // he lays boards, and never one over another
    }
    GetBranch().SetNum(2);
    GetLane().OpenBranch(*GetLane().stores_[0]);
    data.hideArea_[0]->open_ = Lib::YES;
    GetLane().UpdataMapInfo();
  }

  void Act() {                                                // once, and looks for what was lost
    for (const Ref<StoreInfo>& branch : GetLane().stores_) {  // so that they go for nothing
      branch->monthly_ = {};
      branch->escapeMoney_ = branch->escapeMoneyMax_;
    }
    // Asked before the deed, because the deed itself may open or leave a mode.
    const bool isBuilding = !IsLookingRound();
    const GameDate date = data.date_;
    const Inventory before;
    // Each draw happens only if those before it failed. While looking round, of 45 deeds about 9
    // are touches, 12 save and load, 8 move the shop and 16 choose a mode.
    if (Draw(5) == 0) {
      Touch();
    } else if (isBuilding) {
      Build();
    } else if (Draw(3) == 0) {
      SaveAndLoad();
    } else if (Draw(3) == 0) {
      MoveAway();
    } else {
      Choose();
    }
    const Inventory now;
    EXPECT_EQ(now.ramen, before.ramen);
    EXPECT_EQ(now.pieces, before.pieces);
    EXPECT_EQ(now.least, 0);
    EXPECT_LE(now.longestQueue, GetPlayer().state_[STATE_LINE_FLOOR]);
    // Money can be compared only if the same kind of mode is still open and the clock has not
    // moved.
    if (!isBuilding || IsLookingRound() || data.date_ != date) return;  // guests may have paid
    // What is added is paid for, but nothing comes back for what is taken away: from 500 to 800
    // costs 300, from 800 to 500 costs 0.
    EXPECT_EQ(before.money - now.money, std::max<int64_t>(now.worth - before.worth, 0));
  }

  void Watch() {  // while time passes
    if (!IsLookingRound()) return;
    if (Draw(4) == 0) Invite();
    for (int frame = Draw(200); frame > 0; frame--) {
      Play("frames 1");
      CloseWindows();
      // This leaves only Watch; the loop of the test ends because it asks HasFailure itself.
      ASSERT_EQ(inspector_.FindFault(), "");
    }
  }

 private:
  // From 0 to number - 1. The number must be at least 1, so callers with a list that may be empty
  // have to check it first.
  int Draw(int number) { return std::uniform_int_distribution(0, number - 1)(dice_); }

  std::string DrawPixel() { return std::to_string(Draw(480)) + " " + std::to_string(Draw(520)); }
  void Touch() {
    const std::string place = DrawPixel();
    // Two touches in three are a double tap on one place; the rest are divided evenly between
    // drags and pinches of -3 to 3 steps.
    Play(Draw(3) > 0    ? "tap " + place + "; frames 2; tap " + place
         : Draw(2) == 0 ? "drag " + place + " " + DrawPixel() + " 5"
                        : "pinch " + place + " " + std::to_string(Draw(7) - 3));
    Play("frames 3");
    CloseWindows();
  }

  // The main shop moves while the player looks at it.
  void MoveAway() {
    const Point shop = GetPlayer().GetMainShopInfo().chips_[0]->cell_;
    form->ShowMap(ShopMap::MODE_MAIN);
    form->GetPointer().SetCursor(MapBase::GetCellCenter(shop));
    Play("key RIGHT; frames 6");
    CloseWindows();
    if (Draw(3) == 0) GetPlayer().ExpansionMainShop();
    GetPlayer().ChangeRegion(Draw(data.regionList_.Size()));
    form->GetPointer().SetCursor({});
    Play("frames 3");
    CloseWindows();
  }

  // With yes or no.
  void CloseWindows() {
    // An answer may bring up another window, so this goes on until the map itself listens again.
    while (!form->Active()) {
      Play(Draw(2) == 0 ? "key LEFT; frames 2; key SELECT; frames 4" : "key SOFT2; frames 4");
    }
  }

  void Choose() {
    form->ShowMap(ShopMap::MODE_MUSEUM);
    const auto& branches = GetLane().stores_;
    switch (Draw(5)) {
      case 0: return form->StoreBuildMode(GetBranch());
      case 1: return form->DestructMode();
      case 2: return form->ReplaceMode();
      case 3:
        if (branches.IsEmpty()) return;
        return form->AddWaitFloorMode(*branches[Draw(branches.Size())]);
      default:
        constexpr Row kRows[] = {ENTRANCE, BOARDS, PALM, AQUARIUM, FOOT_BATH};
        return form->BuildMode(GetModel(kRows[Draw(std::size(kRows))]));
    }
  }

  void Build() {
    // Repeated names are weights: SELECT comes half of the time, SOFT1 a quarter, SOFT2 and
    // ASTERISK an eighth each.
    constexpr const char* kKeys[] = {"SELECT", "SELECT", "SELECT", "SELECT",
                                     "SOFT1",  "SOFT1",  "SOFT2",  "ASTERISK"};
    form->GetPointer().SetCursor(MapBase::GetCellCenter(DrawCell()));
    Play(std::string("frames 1; key ") + kKeys[Draw(std::size(kKeys))] + "; frames 2");
    CloseWindows();
  }

  // Often one where a shop or the latest queue can grow.
  Point DrawCell() {
    Vector<Point> cells;
    if (Draw(2) == 0 && !GetLane().stores_.IsEmpty()) {
      cells = GetLane().GetSetWaitFloorList(*GetLane().stores_.LastElement());
    } else if (Draw(2) == 0) {
      for (const ShopChip& chip : GetLane().GetMapChips()) {
        if (GetLane().StoreAddCheck(GetBranch(), chip.cell_)) cells.AddElement(chip.cell_);
      }
    }
    // With no candidates, any cell from {5, 3} to {19, 19} will do, so that building is also tried
    // where it must be refused.
    return cells.IsEmpty() ? Point{5 + Draw(15), 3 + Draw(17)} : cells[Draw(cells.Size())];
  }

  void Invite() {
    const auto known = GetPlayer().GetRegion().GetEnableCustomer();
    const auto& shops = GetLane().stores_;
    for (int i = 0; i < 8; i++) {
      HumanCustomer& guest = People::GetInstance().AddCustomer(*known[Draw(known.Size())],
                                                               GetLane(), GetLane().GetAppearPos());
      if (!shops.IsEmpty()) guest.GoStore(*shops[Draw(shops.Size())], i * 7);
    }
  }

  std::mt19937 dice_;
  Inspector inspector_;
};

class RestlessBuilderTest : public testing::TestWithParam<int> {};
INSTANTIATE_TEST_SUITE_P(Games, RestlessBuilderTest, testing::Range(0, 4));

TEST_P(RestlessBuilderTest, LosesNothing) {
  RestlessBuilder player(GetParam());
  // Stops at the first failure, since later deeds would only start from a company that is already
  // wrong. The trace names the deed, and the parameter the seed that repeats it.
  for (int deed = 0; deed < 200 && !testing::Test::HasFailure(); deed++) {
    SCOPED_TRACE(deed);
    player.Act();
    player.Watch();
  }
}

}  // namespace
}  // namespace brothwick
