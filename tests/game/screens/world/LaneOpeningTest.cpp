/*
 * Plays the story event that opens the hall and checks the branch that the player finds there. The
 * main shop first gets a ramen whose toppings form a combination, because the branch takes over
 * the menu and must keep this effect. Clerks for both duties must be there too.
 */
#include "game/data/ToppingCombo.h"
#include "game/map/StoreInfo.h"
#include "game/shell/GameVerbs.h"
#include "tests/PictureCheck.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

TEST(LaneOpeningTest, TheStoryLeadsThePlayerToHisFirstBranch) {
  constexpr int kEvent = 1;
  MapScene scene({480, 560});
  AddGameVerbs(scene.host.GetScript());
  scene.NewGame(u"w");
  Player& player = Player::GetInstance();
  player.EventFlagOn(FLAG_OPEN_CREATE);
  const Ref<RamenRecipe> ramen = BusyGame::MakeRamen();
  // Takes one topping for each part of the combination, so that it is complete.
  for (const auto& topping : scene.data.toppingComboList_[0]->types_) {
    ramen->AddTopping({.id_ = topping[1]});
  }
  ramen->UpdateToppingComboEffect();
  player.GetMainShopInfo().AddMenu(ramen);
  scene.Photograph(20);
  // The event must count as not yet run before it is started.
  scene.data.eventList_[kEvent]->exeNum_ = 0;
  scene.data.eventList_[kEvent]->moveScript_ = {{data::FixEvent::EVENT_TYPE_MAP_CHANGE}};
  ASSERT_TRUE(player.StartEvent(kEvent));

  for (const int frames : {8, 20, 14, 40}) scene.Shoot(frames);
  EXPECT_TRUE(LooksAsBefore(Arrange(scene.pictures, 4), "hall_opening"));
  EXPECT_EQ(player.mapFocus_, ShopMap::MODE_MUSEUM);
  const StoreInfo& branch = *player.museumShopMap_->stores_[0];
  // The checks below read the first dish, so an empty menu has to end the test here.
  ASSERT_EQ(branch.menu_.Size(), 1);
  EXPECT_NE(branch.menu_[0], ramen) << "it is a copy";
  EXPECT_GT(branch.menu_[0]->toppingComboEffect_[PARAM_DEPTH], 0) << "its toppings go together";
  for (const auto duty : {HumanClerk::MAIN_CATEGORY_SERVICE, HumanClerk::MAIN_CATEGORY_COOKING}) {
    EXPECT_GT(CountClerks(branch, duty), 0);
  }
}

}  // namespace
}  // namespace brothwick
