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
  player.GetMainShopInfo().AddMenu(BusyGame::MakeRamen());
  scene.Photograph(20);
  scene.data.eventList_[kEvent]->exeNum_ = 0;
  scene.data.eventList_[kEvent]->moveScript_ = {{data::FixEvent::EVENT_TYPE_MAP_CHANGE}};
  ASSERT_TRUE(player.StartEvent(kEvent));

  for (const int frames : {8, 20, 14, 40}) scene.Shoot(frames);
  EXPECT_TRUE(LooksAsBefore(Arrange(scene.pictures, 4), "hall_opening"));
  EXPECT_EQ(player.mapFocus_, ShopMap::MODE_MUSEUM);
  const StoreInfo& branch = *player.museumShopMap_->stores_[0];
  EXPECT_EQ(branch.menu_.Size(), 1);
  EXPECT_NE(branch.menu_[0], player.GetMainShopInfo().menu_[0]) << "it is a copy";
  for (const auto duty : {HumanClerk::MAIN_CATEGORY_SERVICE, HumanClerk::MAIN_CATEGORY_COOKING}) {
    EXPECT_GT(CountClerks(branch, duty), 0);
  }
}

}  // namespace
}  // namespace brothwick
