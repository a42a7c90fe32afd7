/*
 * Tests maps made from the game's own tables. Every region's street must fit its shop, the sheets
 * of appliances must agree with their rows, the lane must hold all its branches with ways for
 * guests, and a map that was saved and loaded must go on exactly like the one it came from.
 */
#include <gtest/gtest.h>

#include "framework/io/SaveVersion.h"
#include "game/data/ClerkModel.h"
#include "game/data/HideArea.h"
#include "game/data/Region.h"
#include "game/data/StoreData.h"
#include "game/data/StoreEquip.h"
#include "game/map/ShopChipStore.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

class ShopMapTest : public testing::Test {
 protected:
  BusyGame busy_;
};

// Also for the largest one. Its front lies on the pavement below the plot.
TEST_F(ShopMapTest, EveryRegionHasAPlotForItsShop) {
  const AppData& game = AppData::GetInstance();
  // Each street is measured with the widest main shop, whichever one stands there now.
  int widest = 0;
  for (const auto& kind : game.storeDataList_) {
    if (kind->type_ == data::StoreData::TYPE_MAIN_SHOP) widest = std::max(widest, kind->width_);
  }
  for (const auto& region : game.regionList_) {
    SCOPED_TRACE(ToUtf8(region->name_));
    const Ref<ShopMap> map = ShopMap::Create(ShopMap::MODE_MAIN, region->mapID_);
    ASSERT_EQ(map->stores_.Size(), 1);
    const Rect shop = map->stores_[0]->area_;
    // The lower right cell of the shop, from which the loop walks left. With the right edge at
    // column 14 and a widest shop of 8 cells it would check columns 14 to 7: shop floor in the row
    // above, pavement in the front row.
    const Point corner{shop.Right() - 1, shop.Bottom() - 1};
    for (int i = 0; i < widest; i++) {
      EXPECT_EQ(map->GetMapChip(corner - Point{i, 1})->baseType_, ShopChip::BASE_TYPE_SHOP_IN);
      EXPECT_EQ(map->GetMapChip(corner - Point{i, 0})->baseType_, ShopChip::BASE_TYPE_NONE);
    }
    EXPECT_EQ(map->GetMapChip({shop.Right(), shop.Top()})->store_, nullptr);
  }
}

// Their sheets keep the places for pots, baskets and bowls.
TEST_F(ShopMapTest, AppliancesHoldWhatTheirRowsPromise) {
  const AppData& game = AppData::GetInstance();
  for (const auto& model : game.storeEquipList_) {
    if (model->type_ == data::StoreEquip::TYPE_OTHER) continue;
    // Each direction has its own sheet, so a place that is missing in just one of them is found as
    // well.
    for (const int direction : {1, 2}) {
      const Seb& sheet = game.resStoreEquip_->GetSeb(model->GetSeb(direction));
      int places = 0;
      for (int layer = 1; layer < sheet.GetLayersNum(); layer++) {
        places += ShopChip::Equip::IsPlace(*sheet.GetSprite(0, layer));
      }
      EXPECT_EQ(places, model->GetObjectNum()) << ToUtf8(model->name_) << " facing " << direction;
    }
  }
}

// Some of it is a garden at first. Guests find their way to every branch, and home again.
TEST_F(ShopMapTest, TheLaneHasRoomForSixBranches) {
  ShopMap& lane = *busy_.game.player_->museumShopMap_;
  busy_.game.player_->EventFlagOn(FLAG_MAP_CHANGE);
  const data::StoreData& kind = *busy_.game.storeDataList_[4];
  // Returns nothing because ASSERT_TRUE needs a void function. A failed check ends this call only,
  // and the test goes on with the next place. The update at the end lets the next check see the
  // new branch.
  const auto open = [&](Point place) {
    ASSERT_TRUE(lane.StoreAddCheck(kind, place)) << place.X << ", " << place.Y;
    lane.OpenBranch(lane.BuildStore(place, kind))
        .AddWaitFloor(*lane.GetMapChip(place + Point{1, 4}));
    lane.UpdataMapInfo();
  };
  for (const Point place : {Point{6, 11}, {6, 17}, {13, 17}}) open(place);
  // This place is still hidden. Opening the area counts for the map after the update, and with the
  // branch that was there from the start, three and two more make six.
  EXPECT_FALSE(lane.StoreAddCheck(kind, {6, 5}));
  busy_.game.hideArea_[0]->open_ = Lib::YES;
  lane.UpdataMapInfo();
  for (const Point place : {Point{6, 5}, {13, 5}}) open(place);

  std::vector<int> guests;
  // Gives each branch what it needs to sell a bowl: a cook and a second clerk, a ramen and soup.
  // Then one guest is sent to each.
  for (const Ref<StoreInfo>& store : lane.stores_) {
    while (store->clerk_.Size() < 2) store->AddClerk(busy_.game.clerkList_[2]->clerk_);
    store->clerk_[0]->mainCategory_ = HumanClerk::MAIN_CATEGORY_COOKING;
    store->AddMenu(BusyGame::MakeRamen());
    store->SoupCharge();
    HumanCustomer& guest =
        People::GetInstance().AddCustomer(*busy_.game.customerList_[0], lane, lane.GetAppearPos());
    guest.GoStore(*store);
    // Ids are kept instead of references, as a guest is gone from the list once he is home. Other
    // guests may still be about when the last of these has left.
    guests.push_back(guest.id_);
  }
  EXPECT_TRUE(busy_.RunUntil([&] {
    return std::ranges::all_of(
        lane.stores_, [](const Ref<StoreInfo>& store) { return store->monthly_.guestNum > 0; });
  }));
  EXPECT_TRUE(busy_.RunUntil([&] {
    return std::ranges::none_of(BusyGame::GetGuests(), [&](const Ref<HumanCustomer>& guest) {
      return std::ranges::count(guests, guest->id_) > 0;
    });
  }));
}

TEST_F(ShopMapTest, ALoadedMapSavesTheSameBytes) {
  for (const auto& [mode, index] : {std::pair{ShopMap::MODE_MAIN, 1}, {ShopMap::MODE_MUSEUM, 0}}) {
    const Ref<ShopMap> map = ShopMap::Create(mode, index);
    // Soup and one frame bring the map out of its first state, so that the save has something to
    // keep.
    map->stores_[0]->SoupCharge();
    map->Frame();
    const ByteArray saved = SaveBytes(*map);
    ShopMap loaded;
    LoadBytes(saved, kSaveVersion, loaded);
    EXPECT_EQ(SaveBytes(loaded), saved);
    map->Frame();  // the shop still knows its kitchen
    loaded.Frame();
    // Equal bytes right after loading do not show whether the links between objects were restored;
    // a frame that uses them does.
    EXPECT_EQ(SaveBytes(loaded), SaveBytes(*map));
  }
}

}  // namespace
}  // namespace brothwick
