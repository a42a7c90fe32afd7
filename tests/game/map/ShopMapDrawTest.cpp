#include <gtest/gtest.h>

#include "game/map/RivalSite.h"
#include "tests/game/BusyGame.h"
#include "tests/game/GamePicture.h"

namespace brothwick {
namespace {

enum Model : int { ENTRANCE = 3, MATS = 7, PALM = 9, FOOT_BATH = 13, SOFA = 14 };

// Walls, a door that opens, a branch with a queue and a left bowl, buildings new and old, one of
// them visited and one that nobody can reach, another floor, and a rival across the road.
void Furnish(ShopMap& hall) {
  hall.BuildEnemyStore({AppData::GetInstance().enemyStoreList_[0].get(),
                        AppData::GetInstance().storeDataList_[5].get(),
                        {23, 3},
                        true});
  StoreInfo& shop = *hall.stores_[0];
  shop.AddWaitFloor(*hall.GetMapChip({13, 15}));
  shop.GetChair()[0]->emptyBowl_->soup = 1;
  hall.Build({12, 14}, SOFA, 1, true);
  hall.Build({12, 13}, FOOT_BATH, 1, true);
  hall.GetMapChip({12, 13})->building_->visitor_ = {.customer = 0, .seb = 30, .frame = 0};
  hall.Build({11, 18}, PALM, 1, true);
  hall.Build({12, 18}, PALM, 1, false);
  hall.GetMapChip({12, 18})->building_->buildTime_ = 70;
  for (int x = 8; x < 13; x++) hall.GetMapChip({x, 19})->floorIndex_ = MATS;
  hall.GetMapChip({19, 16})->frame_ = 7;
  hall.UpdataMapInfo();
}

TEST(ShopMapDrawTest, TheHallLooksAsBefore) {
  BusyGame busy;
  ShopMap& hall = *busy.game.player_->museumShopMap_;
  Furnish(hall);
  const Rect view = hall.GetHallView(ShopMap::Extent::OpenArea);
  TestGame game;
  busy.host.GetScreen().SetWindowSize(view.Width, view.Height);
  busy.host.Start(game);
  Graphics& g = Canvas::GetInstance().BeginPaint();
  g.PushOrigin(-view.X, -view.Y);
  hall.DrawOffScreen(g, view, {});
  ZSortList list;
  hall.RegistZSort(list, view, {});
  list.Zsort();
  list.DrawZSortObjects(g, {});
  g.PopOrigin();
  Canvas::GetInstance().EndPaint();
  EXPECT_TRUE(LooksAsBefore(busy.host.TakePicture(), "hall"));
}

}  // namespace
}  // namespace brothwick
