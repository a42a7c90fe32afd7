#include "game/data/ItemData.h"
#include "game/screens/staff/UseClerkItem.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

class UseClerkItemTest : public testing::TestWithParam<std::string> {};

// The choice, two pieces on their way, what they bring, and what came of it. Then the clerk is as
// good as items can make him.
TEST_P(UseClerkItemTest, ShowsWhatAnItemDoes) {
  MapScene scene({720, 840}, GetParam());
  scene.NewGame(u"w");
  for (const auto& item : scene.data.itemList_) {
    if (item->IsClerkParamUp()) item->Add(9);
  }
  scene.Photograph(5);

  HumanClerk& clerk = *scene.data.player_->GetMainShopInfo().clerk_[0];
  scene.game.forms.Push(MakeClerkItems(clerk));
  scene.Run(30);
  scene.Press(KEY_SELECT);
  scene.Run(20);
  scene.Press(KEY_RIGHT);
  scene.Shoot(10);
  scene.Press(KEY_SELECT);
  scene.Shoot(25);
  scene.Shoot(30);
  scene.Shoot(60);
  scene.Press(KEY_SELECT);
  clerk.clerk_->addParam_[PARAM_COOK] = clerk.clerk_->addPhysical_ = 999;
  scene.Shoot(10);
  scene.Press(KEY_SELECT);
  scene.Shoot(100);
  EXPECT_TRUE(LooksAsBefore(Arrange(scene.pictures, 3), "clerk_item_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, UseClerkItemTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
