/*
 * Drives the upgrade shop with key presses on a map scene and checks it by pictures in both
 * languages, by the levels in `exeNum_` and by which form lies on top. Each test starts a new game
 * and sets up what it needs before the shop is pushed. A purchase shows as a level one higher, and
 * whatever the shopkeeper says shows as another form above the shop.
 */
#include "game/data/Custom.h"
#include "game/data/EventIds.h"
#include "game/screens/market/UpgradeShop.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

class UpgradeShopPictureTest : public testing::TestWithParam<std::string> {};

// Every state that an upgrade can be in, what its shopkeeper says to a purchase that fails, and one
// that doesn't.
TEST_P(UpgradeShopPictureTest, LooksAsBefore) {
  MapScene scene({720, 840}, GetParam());
  scene.NewGame(u"ゆげまる軒");
  const auto& upgrades = scene.data.customList_;
  constexpr int kLevels[] = {7, 10, 28, 50};
  for (int i = 0; i < 4; i++) upgrades[i]->exeNum_ = kLevels[i];
  upgrades[2]->open_[2] = Lib::YES;
  scene.Photograph(10);
  scene.game.forms.Push(MakeUpgradeShop());
  scene.Shoot(5);
  for (const int key : {KEY_RIGHT, KEY_SELECT, KEY_DOWN, KEY_SELECT, KEY_LEFT}) {
    scene.Press(key);
    scene.Shoot(2);
  }
  EXPECT_TRUE(LooksAsBefore(Arrange(scene.pictures, 3), "upgrade_shop_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, UpgradeShopPictureTest, testing::Values("ja", "en"));

// Fifty would be too many.
TEST(UpgradeShopTest, OnlyTheFirstLevelHasAFeast) {
  MapScene scene({720, 840}, "ja");
  scene.NewGame(u"w");
  const Ref<SubForm> shop = MakeUpgradeShop();
  const auto& upgrades = scene.data.customList_;
  upgrades[0]->exeNum_ = 1;
  Player::GetInstance().AddMoney(MONEY_TYPE_OTHER, 1'000'000);  // nothing is dear
  scene.game.forms.Push(shop);
  scene.Run(3);
  while (scene.game.forms.GetTopForm() != shop) scene.Press(KEY_SELECT);  // he greets the player
  // The level starts at 1, so the two presses bring it to 2 and 3. The shop has to stay on top
  // after each, or the next press would go to another form.
  for (const int level : {2, 3}) {
    scene.Press(KEY_SELECT);
    EXPECT_EQ(upgrades[0]->exeNum_, level);
    EXPECT_EQ(scene.game.forms.GetTopForm(), shop);
  }
  scene.Press(KEY_RIGHT);
  scene.Press(KEY_SELECT);
  EXPECT_EQ(upgrades[1]->exeNum_, 1);
  EXPECT_NE(scene.game.forms.GetTopForm(), shop);
}

// He presses a little too often.
TEST(UpgradeShopTest, WhoeverReadsOnThroughTheGreetingBuysNothing) {
  MapScene scene({720, 840}, "ja");
  scene.NewGame(u"w");
  Player::GetInstance().AddMoney(MONEY_TYPE_OTHER, 1'000'000);  // nothing is dear
  scene.data.eventList_[data::EV_CUSTOM_SHOP_FIRST_GREETING]->exeNum_ = 0;
  scene.game.forms.Push(MakeUpgradeShop());
  // The cast to a reference throws on a form that is no `SubForm`, so the test ends there instead
  // of comparing a wrong type.
  const auto getScreen = [&] {
    return dynamic_cast<SubForm&>(*scene.game.forms.GetTopForm()).GetType();
  };
  scene.Run(3);
  ASSERT_EQ(getScreen(), TYPE_TALK);
  while (getScreen() == TYPE_TALK) scene.Press(KEY_SELECT);
  // These are the presses too many. There is money enough, so a level of 0 means that the shop
  // itself has held them back.
  for (int press = 0; press < 4; press++) {
    scene.Press(KEY_SELECT);
    scene.Run(4);
  }
  EXPECT_EQ(scene.data.customList_[0]->exeNum_, 0);
}

}  // namespace
}  // namespace brothwick
