#include "game/data/EnemyStoreModel.h"
#include "game/drawing/LibMath.h"
#include "game/map/RivalSite.h"
#include "game/screens/world/RivalDefeat.h"
#include "game/screens/world/SpoilsShow.h"
#include "tests/PictureCheck.h"
#include "tests/TestHost.h"
#include "tests/game/main/modes/RunningHall.h"

namespace brothwick {
namespace {

// The player comes from a close look at the street, and sees the shop fall, what bursts out of it,
// how it is counted, and a casket. Then he is back where he was.
TEST(RivalDefeatTest, LooksAsBefore) {
  RunningHall hall({480, 560});
  hall.data.date_ = {1, 5, 0};
  hall.form->ShowMap(ShopMap::MODE_MAIN);
  hall.form->GetPointer().Pinch(50);
  const Rect view = hall.form->GetCamera().GetView();
  data::EnemyStoreModel& model = *hall.data.enemyStoreList_[3];
  StoreInfo& rival = hall.GetHall().BuildEnemyStore(*RivalSite::Find(hall.GetHall(), model));
  hall.GetHall().UpdataMapInfo();
  const int64_t money = hall.GetPlayer().GetMoney();
  const Ref<SubForm> window = MakeRivalDefeat(rival);
  hall.game.forms.Push(window);
  hall.Play("until screen 0; frames 40; key SELECT; until screen 55");
  for (const int frames : {8, 62, 70, 80}) hall.Shoot(frames);
  EXPECT_TRUE(LooksAsBefore(Arrange(hall.pictures, 4), "rival_defeat"));
  hall.Play("read");
  EXPECT_EQ(window->GetResult(), 0);
  EXPECT_EQ(hall.GetPlayer().mapFocus_, ShopMap::MODE_MAIN);
  EXPECT_EQ(hall.form->GetCamera().GetView(), view);
  EXPECT_EQ(hall.GetHall().stores_.Size(), 1);
  EXPECT_GT(hall.GetPlayer().GetMoney(), money) << "what he leaves";
}

// What happens next doesn't depend on how things fly.
TEST(RivalDefeatTest, ItsShowLeavesTheDiceAlone) {
  const TestHost host;
  constexpr int kSides = 1'000'000;
  Lib::SetSeed(1);
  const int expected = Lib::Random(kSides);
  Lib::SetSeed(1);
  const SpoilsShow show({.money = 900, .experience = 50});
  EXPECT_EQ(Lib::Random(kSides), expected);
}

}  // namespace
}  // namespace brothwick
