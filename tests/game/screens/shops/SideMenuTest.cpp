/*
 * Puts toppings on a shop's side menu and takes one off again by key presses, checking the side
 * menu, the stock and the pictures together. One menu window stays open throughout, so each group
 * of keys starts where the last one left the cursor.
 */
#include "game/data/ToppingMaterial.h"
#include "game/screens/shops/MenuEdit.h"
#include "tests/PictureCheck.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

class SideMenuTest : public testing::TestWithParam<std::string> {};

// The menu and its second tab: with nothing on it, with a topping that has sold, and full. At last
// the first topping goes back.
TEST_P(SideMenuTest, TakesToppingsFromStock) {
  MapScene scene({720, 840}, GetParam());
  scene.NewGame(u"w");
  StoreInfo& shop = scene.data.player_->GetMainShopInfo();
  shop.AddMenu(BusyGame::MakeRamen());
  scene.Photograph(5);
  // An empty list takes a picture of the window as it stands, after five frames.
  const auto press = [&](std::initializer_list<int> keys) {
    scene.Run(5);
    for (const int key : keys) {
      scene.Press(key);
      scene.Run(20);
    }
    scene.Shoot(0);
  };

  const auto& toppings = scene.data.toppingList_;
  // Both counts are read before the window opens, so the later checks are relative: one piece less
  // for each topping put on.
  const int stock = toppings[0]->GetNum(), others = toppings[1]->GetNum();
  scene.game.forms.Push(MakeMenuEdit(shop));
  press({});
  press({KEY_RIGHT, KEY_RIGHT});
  press({KEY_SELECT, KEY_SELECT});
  toppings[0]->AddMonthlyReport({});
  press({});
  press({KEY_DOWN, KEY_SELECT, KEY_DOWN, KEY_SELECT});
  EXPECT_EQ(shop.sideMenu_, (Vector<Ptr<data::ToppingMaterial>>{toppings[0], toppings[1]}));
  EXPECT_EQ(toppings[0]->GetNum(), stock - 1);
  EXPECT_EQ(toppings[1]->GetNum(), others - 1);
  // UP returns to the first topping and SOFT1 takes it off. The second one moves to the front of
  // sideMenu_, and the first one's count is back at its start.
  press({KEY_UP, KEY_SOFT1});
  EXPECT_EQ(shop.sideMenu_, Vector<Ptr<data::ToppingMaterial>>{toppings[1]});
  EXPECT_EQ(toppings[0]->GetNum(), stock);
  EXPECT_TRUE(LooksAsBefore(Arrange(scene.pictures, 3), "side_menu_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, SideMenuTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
