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
  lane.Build({12, 14}, SOFA, 1, true);
  lane.Build({12, 13}, FOOT_BATH, 1, true);
  lane.GetMapChip({12, 13})->building_->visitor_ = {.customer = 0, .seb = 30, .frame = 0};
  lane.Build({11, 18}, PALM, 1, true);
  lane.Build({12, 18}, PALM, 1, false);
  lane.GetMapChip({12, 18})->building_->buildTime_ = 70;
  for (int x = 8; x < 13; x++) lane.GetMapChip({x, 19})->floorIndex_ = MATS;
  lane.GetMapChip({19, 16})->frame_ = 7;
  lane.UpdataMapInfo();
}

TEST(ShopMapDrawTest, TheLaneLooksAsBefore) {
  BusyGame busy;
  ShopMap& lane = *busy.game.player_->museumShopMap_;
  Furnish(lane);
  const Rect view = lane.GetLaneView(ShopMap::Extent::OpenArea);
  TestGame game;
  busy.host.GetScreen().SetWindowSize(view.Width, view.Height);
  busy.host.Start(game);
  Graphics& g = Canvas::GetInstance().BeginPaint();
  g.PushOrigin(-view.X, -view.Y);
  lane.DrawOffScreen(g, view, {});
  ZSortList list;
  lane.RegistZSort(list, view, {});
  list.Zsort();
  list.DrawZSortObjects(g, {});
  g.PopOrigin();
  Canvas::GetInstance().EndPaint();
  EXPECT_TRUE(LooksAsBefore(busy.host.TakePicture(), "furnished_lane"));
}

}  // namespace
}  // namespace brothwick
