/*
 * Walks through the list of investments with keys and taps, and compares four pictures of it with
 * earlier ones. One plan is started through the window, as a player would do it, and a second one
 * directly, so that the list can be seen with work under way.
 */
#include "game/data/Invest.h"
#include "game/player/Investing.h"
#include "game/screens/world/Investments.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

class InvestmentsTest : public testing::TestWithParam<std::string> {};

// A tab with points and money, one with a plan that runs, the last question, and the buildings.
TEST_P(InvestmentsTest, LooksAsBefore) {
  MapScene scene({720, 840}, GetParam());
  scene.NewGame(u"ゆげまる軒");
  for (const auto& plan : scene.data.investmentList_) plan->find_ = Lib::YES;
  // Two plans run side by side further down, so there must be room for both.
  scene.data.player_->state_[STATE_INVEST_NUM] = 2;
  scene.data.player_->GetMainShopInfo().monthly_.costRamen = 16'579;  // more than he has
  const auto press = [&](int key) {
    scene.Press(key);
    scene.Shoot(10);
  };
  scene.Photograph(10);
  const Ref<SubForm> list = MakeInvestments();
  scene.game.forms.Push(list);
  scene.Run(5);
  EXPECT_EQ(list->tab_, 2) << "Of all that is new, a larger shop comes first";
  // From tab 2, two steps lead to the first tab. Three steps down then reach its fourth row, and
  // just the last of them is photographed.
  for (int tab = 0; tab < 2; tab++) scene.Press(KEY_LEFT);
  for (int row = 0; row < 2; row++) scene.Press(KEY_DOWN);
  press(KEY_DOWN);
  press(KEY_SELECT);
  scene.host.GetScript().Add("tap 223 585");  // start
  scene.Run(10);
  EXPECT_EQ(Investing::CountRunning(), 1);
  while (scene.game.forms.GetTopForm() != list) scene.Press(KEY_SELECT);
  Investing::Begin(*scene.data.investmentList_[0]);
  // Some time has passed for this plan before its tab is drawn, so the picture shows it partly
  // done.
  scene.data.investmentList_[0]->exeTime_ = 5;
  press(KEY_RIGHT);
  press(KEY_RIGHT);
  EXPECT_TRUE(LooksAsBefore(Arrange(scene.pictures, 2), "investments_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, InvestmentsTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
