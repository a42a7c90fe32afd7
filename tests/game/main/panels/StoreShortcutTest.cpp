/*
 * Presses the pound key or taps beside a shop in a RunningLane and checks which screen opens.
 * FLAG_OPEN_CREATE has to be set first, or the rival's button does nothing.
 */
#include <gtest/gtest.h>

#include "game/map/RivalSite.h"
#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

// Nobody has to wait until the buttons have come in.
TEST(StoreShortcutTest, OpensTheShopUnderTheCursorAtOnce) {
  RunningLane lane;
  lane.GetPlayer().EventFlagOn(FLAG_OPEN_CREATE);
  lane.PointAt({8, 12});
  // No shop lies under this cell, so the key opens nothing.
  lane.Play("frames 10; key POUND; frames 4; expect screen none");
  lane.PointAt({14, 12});
  lane.Play("key POUND; frames 4; expect screen 32");
}

// For as long as the map rests.
TEST(StoreShortcutTest, BelongsToTheShopThatWasTapped) {
  RunningLane lane;
  lane.GetPlayer().EventFlagOn(FLAG_OPEN_CREATE);
  // The cursor starts on another cell, so the key can find the shop only through the tap.
  lane.PointAt({11, 14});
  lane.Play("frames 2; tap " + lane.ToPixel({14, 14}));
  lane.Play("frames 100; key POUND; frames 4; expect screen 32; key BACK; frames 100");
  lane.Play("key POUND; frames 4; expect screen 32; key BACK; frames 5");
  lane.Play("pinch 240 280 1; frames 5; key POUND; frames 4; expect screen none");
}

TEST(StoreShortcutTest, RivalsHaveAButtonOfTheirOwn) {
  RunningLane lane;
  ShopMap& map = lane.GetLane();
  const StoreInfo& rival =
      map.BuildEnemyStore(*RivalSite::Find(map, *lane.data.enemyStoreList_[0]));
  map.UpdataMapInfo();
  const Point corner{rival.area_.X, rival.area_.Y};
  const Point button = MapBase::GetCellCenter(corner) - Point{0, 44};
  const auto tap = [&] {
    lane.PointAt(corner);
    lane.Run(10);
    // Worked out after the ten frames, because the camera may have moved with the cursor; the
    // button lies 44 above the centre of the corner cell, in units of the map.
    const Point place = lane.form->GetCamera().ToWindow(button) * RunningLane::kUnit;
    lane.Play("tap " + std::to_string(place.X) + " " + std::to_string(place.Y) + "; frames 4");
  };
  tap();
  lane.Play("expect screen none");
  lane.GetPlayer().EventFlagOn(FLAG_OPEN_CREATE);
  tap();
  lane.Play("expect screen 53");
}

}  // namespace
}  // namespace brothwick
