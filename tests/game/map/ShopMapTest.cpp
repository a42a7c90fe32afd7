#include <gtest/gtest.h>

#include "game/data/StoreData.h"
#include "game/map/ShopChipStore.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

class ShopMapTest : public testing::Test {
 protected:
  ShopMapTest() { LoadGameData(); }

  static ByteArray Save(ShopMap& map) {
    ByteArrayOutputStream out;
    map.Save(out);
    return out.ToByteArray();
  }

  TestHost host_;
};

TEST_F(ShopMapTest, TheMainShopEndsAtItsPlot) {
  const Ref<ShopMap> map = ShopMap::Create(ShopMap::MODE_MAIN, 1);
  ASSERT_EQ(map->stores_.Size(), 1);
  const Rect shop = map->stores_[0]->area_;
  EXPECT_EQ(map->GetMapChip({shop.Right() - 1, shop.Bottom() - 2})->baseType_,
            ShopChip::BASE_TYPE_SHOP_IN);
  for (int x = shop.Left(); x < shop.Right(); x++) {
    const ShopChip& front = *map->GetMapChip({x, shop.Bottom() - 1});
    EXPECT_EQ(front.baseType_, ShopChip::BASE_TYPE_NONE);
    EXPECT_FALSE(front.store_->HasFloor());
  }
  EXPECT_EQ(map->GetMapChip({shop.Right(), shop.Top()})->store_, nullptr);
  EXPECT_FALSE(map->GetMapChip({-1, 0}));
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
