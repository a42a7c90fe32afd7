#include <gtest/gtest.h>

#include "game/data/Region.h"
#include "game/data/StoreData.h"
#include "game/data/StoreEquip.h"
#include "game/map/ShopChipStore.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

class ShopMapTest : public testing::Test {
 protected:
  static ByteArray Save(ShopMap& map) {
    ByteArrayOutputStream out;
    map.Save(out);
    return out.ToByteArray();
  }

  BusyGame busy_;
};

// Also for the largest one. Its front lies on the pavement below the plot.
TEST_F(ShopMapTest, EveryRegionHasAPlotForItsShop) {
  const AppData& game = AppData::GetInstance();
  int widest = 0;
  for (const auto& kind : game.storeDataList_) {
    if (kind->type_ == data::StoreData::TYPE_MAIN_SHOP) widest = std::max(widest, kind->width_);
  }
  for (const auto& region : game.regionList_) {
    SCOPED_TRACE(ToUtf8(region->name_));
    const Ref<ShopMap> map = ShopMap::Create(ShopMap::MODE_MAIN, region->mapID_);
    ASSERT_EQ(map->stores_.Size(), 1);
    const Rect shop = map->stores_[0]->area_;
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

// A sheet and a frame for each cell of the hall. Corners are sheet 4; pictures take turns along the
// two near sides, and change beside the entrance.
TEST_F(ShopMapTest, WallsRunRoundTheHall) {
  const Ref<ShopMap> street = ShopMap::Create(ShopMap::MODE_MUSEUM, 0);
  street->GetMapChip({0, 7})->baseType_ = ShopChip::BASE_TYPE_NONE;  // leaves a notch
  street->UpdataMapInfo();
  std::string walls;
  for (int y = 0; y < 8; y++) {
    for (int x = 0; x < 10; x++) {
      const ShopChip& chip = *street->GetMapChip({x, y});
      walls += chip.IsWall() ? std::to_string(chip.wallSeb_ * 10 + chip.wallFrame_ + 100).substr(1)
                             : "..";
      walls += x < 9 ? ' ' : '\n';
    }
  }
  EXPECT_EQ(walls,
            "40 00 00 00 00 00 00 00 41 ..\n"
            "30 .. .. .. .. .. .. .. 12 ..\n"
            "30 .. .. .. .. .. .. .. 10 ..\n"
            "30 .. .. .. .. .. .. .. 14 ..\n"
            "30 .. .. .. .. .. .. .. .. ..\n"
            "30 .. .. .. .. .. .. .. .. ..\n"
            "43 47 .. .. .. .. .. .. 11 ..\n"
            ".. 43 20 22 20 22 20 22 42 ..\n");
}

TEST_F(ShopMapTest, ALoadedMapSavesTheSameBytes) {
  for (const auto& [mode, index] : {std::pair{ShopMap::MODE_MAIN, 1}, {ShopMap::MODE_MUSEUM, 0}}) {
    const Ref<ShopMap> map = ShopMap::Create(mode, index);
    map->stores_[0]->SoupCharge();
    map->Frame();
    const ByteArray saved = Save(*map);
    ShopMap loaded;
    ByteArrayInputStream in(saved.Span());
    loaded.Load(in);
    EXPECT_EQ(Save(loaded), saved);
    map->Frame();  // the shop still knows its kitchen
    loaded.Frame();
    EXPECT_EQ(Save(loaded), Save(*map));
  }
}

}  // namespace
}  // namespace brothwick
