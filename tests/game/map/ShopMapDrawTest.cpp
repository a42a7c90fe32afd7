#include <gtest/gtest.h>

#include "game/map/RivalSite.h"
#include "tests/game/BusyGame.h"
#include "tests/game/GamePicture.h"

namespace brothwick {
namespace {

enum Model : int { ENTRANCE = 3, MATS = 7, PALM = 9, FOOT_BATH = 13, SOFA = 14 };

// Walls, a door that opens, a branch with a queue and a left bowl, buildings new and old, one of
// them visited and one that nobody can reach, another floor, and a rival across the road.
void Furnish(ShopMap& lane) {
  lane.BuildEnemyStore({AppData::GetInstance().enemyStoreList_[0].get(),
                        AppData::GetInstance().storeDataList_[5].get(),
                        {23, 3},
                        true});
  StoreInfo& shop = *lane.stores_[0];
  shop.AddWaitFloor(*lane.GetMapChip({13, 15}));
  shop.GetChair()[0]->emptyBowl_->soup = 1;
  lane.Build({12, 14}, SOFA, 1, ShopBuild::Stage::Finished);
  lane.Build({12, 13}, FOOT_BATH, 1, ShopBuild::Stage::Finished);
  lane.GetMapChip({12, 13})->building_->visitor_ = {.customer = 0, .seb = 30, .frame = 0};
  lane.Build({11, 18}, PALM, 1, ShopBuild::Stage::Finished);
  lane.Build({12, 18}, PALM, 1);
  lane.GetMapChip({12, 18})->building_->buildTime_ = 70;
  for (int x = 8; x < 13; x++) lane.GetMapChip({x, 19})->floorIndex_ = MATS;
  lane.GetMapChip({19, 16})->frame_ = 7;
  lane.UpdataMapInfo();
}

class LaneCamera {
 public:
  LaneCamera(BusyGame& busy, const Rect& view) : busy_(busy), view_(view) {
    busy.host.GetScreen().SetWindowSize(view.Width, view.Height);
    busy.host.Start(game_);
  }

  host::Picture Photograph(const MapLight& light) {
    const ShopMap& lane = *busy_.game.player_->museumShopMap_;
    Graphics& g = Canvas::GetInstance().BeginPaint();
    g.PushOrigin(-view_.X, -view_.Y);
    lane.DrawOffScreen(g, view_, light);
    ZSortList list;
    lane.RegistZSort(list, view_, light);
    list.Zsort();
    list.DrawZSortObjects(g, light);
    g.PopOrigin();
    Canvas::GetInstance().EndPaint();
    return busy_.host.TakePicture();
  }

 private:
  BusyGame& busy_;
  Rect view_;
  TestGame game_;
};

TEST(ShopMapDrawTest, TheLaneLooksAsBefore) {
  BusyGame busy;
  ShopMap& lane = *busy.game.player_->museumShopMap_;
  Furnish(lane);
  LaneCamera camera(busy, lane.GetLaneView(ShopMap::Extent::OpenArea));
  EXPECT_TRUE(LooksAsBefore(camera.Photograph({}), "furnished_lane"));
}

// By day, in the evening, and when everybody has gone home.
TEST(ShopMapDrawTest, TheHallLooksAsBefore) {
  constexpr int kNight = 0x808080;
  BusyGame busy;
  const Rect lane = busy.game.player_->museumShopMap_->GetLaneView(ShopMap::Extent::OpenArea);
  LaneCamera camera(busy, {lane.X + lane.Width / 2 - 120, lane.Y, 240, 160});
  const std::vector<host::Picture> hours = {
      camera.Photograph({}), camera.Photograph({.color = kNight}),
      camera.Photograph({.color = kNight, .areShopsClosed = true})};
  EXPECT_TRUE(LooksAsBefore(Arrange(hours, 3), "hall"));
}

// What people travel for, by day and when everybody has gone home: the lamps burn on.
TEST(ShopMapDrawTest, WondersLookAsBefore) {
  constexpr int kFirst = 69, kCount = 6;
  BusyGame busy;
  ShopMap& lane = *busy.game.player_->museumShopMap_;
  for (int i = 0; i < kCount; i++) {
    lane.Build({5 + i % 3 * 3, 13 + i / 3 * 4}, kFirst + i, 1, ShopBuild::Stage::Finished);
    lane.Build({5 + i % 3 * 3, 15 + i / 3 * 4}, kFirst + i, 2, ShopBuild::Stage::Finished);
  }
  lane.UpdataMapInfo();
  const Point middle = ShopMap::GetCellPos({8, 16});
  LaneCamera camera(busy, {middle.X - 260, middle.Y - 190, 600, 360});
  const MapLight night{.color = 0x808080, .areShopsClosed = true};
  EXPECT_TRUE(
      LooksAsBefore(Arrange({camera.Photograph({}), camera.Photograph(night)}, 2), "wonders"));
}

}  // namespace
}  // namespace brothwick
