#include <gtest/gtest.h>

#include "game/forms/SubForm.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

// The best ramen of the month stands on the menu of a branch, in the second place.
TEST(LogModeTest, WhatIsChosenIsShownWhereItIsSold) {
  MapScene scene({480, 560});
  scene.NewGame(u"w");
  Player& player = *scene.data.player_;
  player.EventFlagOn(FLAG_MAP_CHANGE);
  StoreInfo& branch = *player.museumShopMap_->stores_[0];
  for (StoreInfo* const shop : {&player.GetMainShopInfo(), &branch, &branch}) {
    shop->AddMenu(BusyGame::MakeRamen());
  }
  branch.menu_[1]->monthly_.salePrice = 5000;
  scene.Photograph(10);
  scene.Press(KEY_3);
  const int second = scene.data.date_.second;
  scene.Run(3);
  EXPECT_GT(scene.data.date_.second, second) << "the game stands still";
  scene.Press(KEY_SELECT);
  EXPECT_EQ(player.mapFocus_, ShopMap::MODE_MUSEUM);
  const auto menu = std::dynamic_pointer_cast<SubForm>(scene.game.forms.GetTopForm());
  ASSERT_TRUE(menu);
  EXPECT_EQ(menu->GetType(), TYPE_MENU_EDIT);
  EXPECT_EQ(menu->select_, 1);
}

// Whoever goes from shop to shop finds the list as he has left it.
TEST(LogModeTest, OpensWhereThePlayerWas) {
  MapScene scene({480, 560});
  scene.NewGame(u"w");
  scene.data.player_->EventFlagOn(FLAG_MAP_CHANGE);
  scene.Photograph(10);
  for (const int key : {KEY_3, KEY_RIGHT, KEY_DOWN, KEY_SELECT, KEY_3}) scene.Press(key);
  const auto* const page =
      dynamic_cast<const SubForm*>(scene.game.forms.GetTopForm()->GetInner().get());
  ASSERT_TRUE(page);
  EXPECT_EQ(page->tab_, 1);
  EXPECT_EQ(page->select_, 1);
}

}  // namespace
}  // namespace brothwick
