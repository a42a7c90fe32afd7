/*
 * Moves the main shop between regions and levels and checks that the company arrives whole. The
 * fixture sets up a shop with equipment, staff, books and a fever, then runs the game until there
 * are guests. Count takes stock before and after each move; a move that fails is judged by the
 * saved bytes, and the streets themselves by pictures.
 */
#include <gtest/gtest.h>

#include "game/data/Region.h"
#include "game/data/StoreEquip.h"
#include "game/data/ToppingMaterial.h"
#include "game/map/people/HumanClerk.h"
#include "tests/PictureCheck.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

// A busy shop that has something of everything.
class ShopMapMoveTest : public testing::Test {
 protected:
  ShopMapMoveTest() {
    map_.MoveMainShop(busy_.game.player_->GetRegion(), 2);
    // Fetched after the move. The tests also ask for the shop again after each move instead of
    // keeping a reference across it.
    StoreInfo& shop = busy_.GetShop();
    for (const Ptr<ShopChip>& chip : shop.equipChips_) {
      // Fills the places without a model, so that no place for equipment goes into the move empty.
      if (!chip->store_->equip_->GetModel()) chip->store_->equip_->Rebuild(1);
    }
    // From here on the shop gets marks that the tests look for again after a move.
    shop.pattern_[0] = 1;
    shop.bowlIndex_ = 1;
    shop.sideMenu_.AddElement(busy_.game.toppingList_[0].get());
    shop.clerk_[0]->mainCategory_ = HumanClerk::MAIN_CATEGORY_COOKING;
    shop.clerk_[0]->cookCategory_ = HumanClerk::COOK_CATEGORY_SETOUT;
    shop.clerk_[1]->mainCategory_ = HumanClerk::MAIN_CATEGORY_SERVICE;
    shop.monthly_ = {.income = 5000, .costRamen = 700, .costClerk = 300};
    shop.popularValue_ = 3;
    shop.popularStep_ = StoreInfo::FEVER;
    EXPECT_TRUE(busy_.RunUntil([] { return !BusyGame::GetGuests().IsEmpty(); }));
  }

  // Whatever the company has, in stock and in use.
  static Vector<int> Count() {
    const StoreInfo& shop = BusyGame::GetShop();
    const DataTables& tables = DataTables::GetInstance();
    Vector<int> counts;
    // One counter for each kind of equipment, indexed by its id. What stands in the shop and what
    // lies in stock are added up, so a piece may change from one to the other: two in use and one
    // in stock count as three, and so do one and two.
    counts.SetSize(tables.storeEquipList_.Size());
    shop.GetTakeEquipInfo(counts);
    for (const auto& equip : tables.storeEquipList_) counts[equip->id_] += equip->GetNum();
    for (const auto& topping : tables.toppingList_) counts.AddElement(topping->GetNum());
    counts.AddElement(shop.sideMenu_.Size());
    counts.AddElement(shop.menu_.Size());
    counts.AddElement(Player::GetInstance().ramenRecipe_.Size());
    counts.AddElement(shop.clerk_.Size());
    counts.AddElement(People::GetInstance().GetClerks().Size());
    return counts;
  }

  BusyGame busy_;
  ShopMap& map_ = *busy_.game.player_->mainShopMap_;
};

TEST_F(ShopMapMoveTest, NothingIsLostOrDoubledOnTheWay) {
  const Vector<int> before = Count();
  // A copy, since the shop's own books belong to the shop that is about to move.
  const StoreInfo::Books books = busy_.GetShop().monthly_;
  const Array<int> interior = busy_.GetShop().pattern_;
  busy_.GetShop().oldMonthly_[2].income = 1234;
  // Covers a change of region, a change of level within one region, and at the end the step from
  // level 3 down to 0. Equipment that finds no place there has to turn up in stock for the counts
  // to agree.
  const struct { int region, lv; } moves[] = {{1, 0}, {1, 1}, {2, 2}, {0, 3}, {0, 0}};
  for (const auto& move : moves) {
    SCOPED_TRACE(move.region);
    map_.MoveMainShop(*busy_.game.regionList_[move.region], move.lv);
    const StoreInfo& shop = busy_.GetShop();
    ASSERT_EQ(map_.stores_.Size(), 1);
    EXPECT_EQ(shop.dataModelID_, move.lv);
    EXPECT_EQ(Count(), before);
    EXPECT_EQ(shop.monthly_.GetProfit(), books.GetProfit());
    EXPECT_EQ(shop.monthly_.guestNum, books.guestNum);
    EXPECT_EQ(shop.oldMonthly_[2].income, 1234);
    EXPECT_EQ(shop.popularStep_, StoreInfo::FEVER);
    EXPECT_EQ(shop.pattern_, interior);
    EXPECT_EQ(shop.bowlIndex_, 1);
    EXPECT_EQ(shop.clerk_[0]->cookCategory_, HumanClerk::COOK_CATEGORY_SETOUT);
    EXPECT_TRUE(BusyGame::GetGuests().IsEmpty());
  }
  // It goes on selling there.
  const int64_t income = busy_.GetShop().monthly_.income;
  EXPECT_TRUE(busy_.RunUntil([&] { return busy_.GetShop().monthly_.income > income; }));
}

TEST_F(ShopMapMoveTest, AFailedMoveChangesNothing) {
  data::Region nowhere;
  nowhere.mapID_ = 99;
  const ByteArray before = SaveBytes(map_);
  const int guests = BusyGame::GetGuests().Size();
  // A move that cleared the guests or the old shop before it threw would show in the two
  // comparisons below.
  EXPECT_ANY_THROW(map_.MoveMainShop(nowhere, 1));
  EXPECT_EQ(SaveBytes(map_), before);
  EXPECT_EQ(BusyGame::GetGuests().Size(), guests);
}

// Each region has a street of its own, here with the smallest shop and the largest one.
TEST(StreetTest, LooksAsBefore) {
  MapScene scene({900, 840});
  scene.NewGame(u"w");
  std::vector<host::Picture> pictures;
  for (const int lv : {0, 3}) {
    for (const auto& region : scene.data.regionList_) {
      scene.data.player_->mainShopMap_->MoveMainShop(*region, lv);
      // Not used by name, but it has to live until the picture has been taken.
      const FullShop shop(scene.data.player_->GetMainShopInfo());
      pictures.push_back(scene.Photograph(5));
    }
  }
  EXPECT_TRUE(LooksAsBefore(Arrange(pictures, 5), "region_streets"));
}

}  // namespace
}  // namespace brothwick
