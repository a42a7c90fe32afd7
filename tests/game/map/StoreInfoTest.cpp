#include <gtest/gtest.h>

#include "game/data/StoreData.h"
#include "game/map/MapGeometry.h"
#include "game/map/ShopMap.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

using data::StoreParts;

// Walls are numbered by their side; from 4 on they stand in the corner before it.
bool HasWall(const ShopChip::Store& part, int side) {
  const int frame = part.wallFrame_;
  return frame == side || frame == 4 + side || frame == 4 + (side + 1) % 4;
}

// Its entrance may lie on any side of the room.
TEST(StoreInfoTest, NoWallStandsBehindAnEntrance) {
  BusyGame busy;
  ShopMap& map = *busy.game.player_->mainShopMap_;
  for (const auto& kind : busy.game.storeDataList_) {
    for (const auto plan : {kind->GetModel(), kind->GetRightModel()}) {
      for (const bool isTurned : {false, true}) {
        if (!plan) continue;
        SCOPED_TRACE(ToUtf8(plan->filePath_) + (isTurned ? ", turned" : ""));
        const StoreInfo shop(map, {1, 1}, *kind, *plan, isTurned);
        int doors = 0;
        for (const Ptr<ShopChip>& chip : shop.chips_) {
          for (int side = 0; side < 4; side++) {
            const Ptr<ShopChip> beside = map.GetMapChip(chip->cell_ + MapGeometry::DIRECT1[side]);
            if (!chip->store_->HasFloor() || !shop.chips_.Contains(beside)) continue;
            if (beside->store_->objType_ != StoreParts::TYPE_ENTRANCE) continue;
            EXPECT_FALSE(HasWall(*chip->store_, side));
            doors++;
          }
        }
        EXPECT_GT(doors, 0);
      }
    }
  }
}

}  // namespace
}  // namespace brothwick
