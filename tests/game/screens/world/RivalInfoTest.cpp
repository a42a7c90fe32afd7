/*
 * Reaches the window about a rival in several ways: by selecting his shop, after a first talk,
 * through his staff and with the button before his shop. RivalStreet puts one rival into a running
 * lane, and the tests play input and check which screen is on top. Scripted taps count in pixels
 * twice as fine as the camera's window points, hence the doubling.
 */
#include "game/data/EventIds.h"
#include "game/data/FixEvent.h"
#include "game/forms/StatusBar.h"
#include "game/forms/SubForm.h"
#include "game/map/RivalSite.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

struct RivalStreet : RunningLane {
  explicit RivalStreet(Size window = {480, 560}, const std::string& language = "ja")
      : RunningLane(window, language) {
    GetLane().UpdataMapInfo();
    Run(3);
  }

  // Members are set up before the constructor's body runs, so the shop already stands when the map
  // is updated there.
  StoreInfo& rival = GetLane().BuildEnemyStore(
      {data.enemyStoreList_[1].get(), data.storeDataList_[5].get(), {23, 4}, true});
};

class RivalInfoPictureTest : public testing::TestWithParam<std::string> {};
INSTANTIATE_TEST_SUITE_P(Languages, RivalInfoPictureTest, testing::Values("ja", "en"));

TEST_P(RivalInfoPictureTest, LooksAsBefore) {
  RivalStreet street({720, 840}, GetParam());
  street.rival.monthly_.income = 12'300;
  // One cell right of and below the corner {23, 4} where the shop was built, so this cell belongs
  // to it.
  street.Select({24, 5});
  street.Shoot(3);
  street.Play("key RIGHT; frames 2; key DOWN; frames 5");
  street.Shoot(0);
  EXPECT_TRUE(LooksAsBefore(Arrange(street.pictures, 2), "rival_info_" + GetParam()));
}

TEST(RivalInfoTest, TheFirstLookIsTalkedOver) {
  RivalStreet street;
  // With the event unplayed, the first selection starts with the talk. The second one goes
  // straight to the window.
  street.data.eventList_[data::EV_RIVAL_FIRST_TOUCH]->exeNum_ = 0;
  street.Select({24, 5});
  street.Play(
      "expect screen 0; frames 60; key SELECT; frames 3; expect screen 53; soft 戻る; frames 3");
  street.Select({24, 5});
  street.Play("expect screen 53");
}

// The first tap on one of his staff follows, the second one asks.
TEST(RivalInfoTest, HisStaffLeadsToHim) {
  RivalStreet street;
  const HumanClerk& clerk = *street.rival.clerk_[0];
  street.form->ShowMap(ShopMap::MODE_MUSEUM);  // which has grown
  // The cursor starts away from the clerk, so the first tap can't count as the second.
  street.form->GetPointer().SetCursor(clerk.GetDrawPos() + Point{40, 30});
  const auto tap = [&] {
    // Worked out anew for each tap, since the clerk may walk and the camera follows. The 12 lifts
    // the tap from his feet to his body.
    const Point body = street.form->GetCamera().ToWindow(clerk.GetDrawPos() - Point{0, 12}) * 2;
    street.Play("tap " + std::to_string(body.X) + " " + std::to_string(body.Y) + "; frames 20");
  };
  tap();
  street.Play("expect screen none");
  tap();
  street.Play("expect screen 53");
}

// The button before his shop, which doesn't hide the points.
TEST(RivalInfoTest, TheWayToHimKeepsClearOfTheSigns) {
  RivalStreet street;
  street.GetPlayer().EventFlagOn(FLAG_OPEN_CREATE);
  street.form->ShowMap(ShopMap::MODE_MUSEUM);
  const MapCamera& camera = street.form->GetCamera();
  const Rect& shop = street.rival.area_;
  const Point button = MapBase::GetCellCenter({shop.X, shop.Y}) - Point{0, 44};
  const Point hidden{camera.GetWindow().Width - 30, StatusBar::kHeight + 12};
  // Moves the view by the distance between where the button is and where it should be. At scale 1,
  // a button at 100 that should stand at 210 moves the middle 110 to the left.
  street.form->LookAt(camera.GetMiddle() + camera.ToWindow(button) - hidden, camera.GetScale());
  street.Run(3);
  ASSERT_EQ(camera.ToWindow(button), hidden);
  const auto tap = [&](int y) {
    street.Play("tap " + std::to_string(2 * hidden.X) + " " + std::to_string(2 * y) +
                "; frames 10");
  };
  tap(hidden.Y);
  street.Play("expect screen none");
  // The button has made way for the points, so it answers just below them and not at its usual
  // place.
  tap(StatusBar::kBelowPoints + 16);
  street.Play("expect screen 53");
}

}  // namespace
}  // namespace brothwick
