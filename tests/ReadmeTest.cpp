/*
 * Plays three scenes of the game by script and compares them, arranged as one page, with the kept
 * picture "readme". Every scene adds to scene.pictures, directly or through the lambda shoot,
 * which runs its verbs to their end before it takes the picture. The bowl made for the second
 * scene is also the one that enters the rally.
 */
#include <gtest/gtest.h>

#include "game/data/RallyData.h"
#include "game/data/ToppingMaterial.h"
#include "game/screens/rally/RallyScreen.h"
#include "game/screens/ramen/EditTopping.h"
#include "game/shell/GameVerbs.h"
#include "tests/PictureCheck.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

// These values are used as the id_ of a topping, so the gap before kSeaweed matters.
enum Topping : int { kOnion, kPork, kEgg, kSeaweed = 4 };

// The shop at noon, a bowl that gets its last topping, and the heat of a rally.
TEST(ReadmeTest, ShowsTheGameAsItIs) {
  MapScene scene({720, 840}, "en");
  AddGameVerbs(scene.host.GetScript());
  const auto shoot = [&scene](const std::string& verbs) {
    scene.host.GetScript().Add(verbs);
    while (!scene.host.GetScript().IsOver() && !scene.host.HasQuit()) scene.host.RunFrame();
    // A verb that fails makes the host quit, which also ends the loop above; the message then
    // shows the verbs.
    ASSERT_FALSE(scene.host.HasQuit()) << verbs;
    scene.Shoot(1);
  };

  scene.NewGame(u"Noodle & Co");
  scene.data.date_ = {1, 4, 12 * TIME_HOUR};
  const FullShop shop(scene.data.player_->GetMainShopInfo(), data::ID_OISIKATTA);
  scene.pictures.push_back(scene.Photograph(5));

  constexpr int kGood = 180;
  const Ref<RamenRecipe> ramen = BusyGame::MakeRamen(kGood);
  ramen->AddTopping({.id_ = kSeaweed, .x_ = 62, .y_ = 2});
  ramen->AddTopping({.id_ = kPork, .x_ = 20, .y_ = 7});
  ramen->AddTopping({.id_ = kPork, .x_ = 28, .y_ = 9});
  ramen->AddTopping({.id_ = kEgg, .x_ = 50, .y_ = 10});
  ramen->AddTopping({.id_ = kOnion, .x_ = 20, .y_ = 16});
  const DataTables& tables = DataTables::GetInstance();
  for (const auto& topping : tables.toppingList_) topping->SetNum(9);
  scene.data.player_->state_[STATE_TOPPING] = 6;
  scene.game.forms.Push(MakeEditTopping(ramen, *tables.bowlList_[0]));
  shoot("frames 8; key DOWN; frames 2; key RIGHT; frames 2; key SELECT; hold DOWN 12; frames 8");

  // With a fixed seed the chance in the rally falls the same way in each run, without which the
  // picture could not be compared.
  Lib::SetSeed(1);
  data::RallyData& rally = *tables.rallyList_[2];  // with three rivals
  rally.Find();
  scene.game.forms.Push(MakeRally(rally, *ramen, 0));
  shoot("frames 3; key SELECT; until screen 58; frames 600; key 5; frames 40");

  EXPECT_TRUE(LooksAsBefore(Arrange(scene.pictures, 3), "readme"));
}

}  // namespace
}  // namespace brothwick
