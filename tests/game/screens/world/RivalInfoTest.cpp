#include "game/data/EventIds.h"
#include "game/data/FixEvent.h"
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

  StoreInfo& rival = GetLane().BuildEnemyStore(
      {data.enemyStoreList_[1].get(), data.storeDataList_[5].get(), {23, 4}, true});
};

class RivalInfoPictureTest : public testing::TestWithParam<std::string> {};
INSTANTIATE_TEST_SUITE_P(Languages, RivalInfoPictureTest, testing::Values("ja", "en"));

TEST_P(RivalInfoPictureTest, LooksAsBefore) {
  RivalStreet street({720, 840}, GetParam());
  street.rival.monthly_.income = 12'300;
  street.Select({24, 5});
  street.Shoot(3);
  street.Play("key RIGHT; frames 2; key DOWN; frames 5");
  street.Shoot(0);
  EXPECT_TRUE(LooksAsBefore(Arrange(street.pictures, 2), "rival_info_" + GetParam()));
}

TEST(RivalInfoTest, TheFirstLookIsTalkedOver) {
  RivalStreet street;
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
  street.form->GetPointer().SetCursor(clerk.GetDrawPos() + Point{40, 30});
  const auto tap = [&] {
    const Point body = street.form->GetCamera().ToWindow(clerk.GetDrawPos() - Point{0, 12}) * 2;
    street.Play("tap " + std::to_string(body.X) + " " + std::to_string(body.Y) + "; frames 20");
  };
  tap();
  street.Play("expect screen none");
  tap();
  street.Play("expect screen 53");
}

}  // namespace
}  // namespace brothwick
