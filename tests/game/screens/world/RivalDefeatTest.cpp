#include "game/data/EnemyStoreModel.h"
#include "game/drawing/LibMath.h"
#include "game/map/RivalSite.h"
#include "game/screens/world/RivalDefeat.h"
#include "game/screens/world/SpoilsShow.h"
#include "tests/PictureCheck.h"
#include "tests/TestHost.h"
#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

// The player comes from a close look at the street, and sees the shop fall, what bursts out of it,
// how it is counted, and a casket. Then he is back where he was.
TEST(RivalDefeatTest, LooksAsBefore) {
  RunningLane lane({480, 560});
  lane.data.date_ = {1, 5, 0};
  lane.form->ShowMap(ShopMap::MODE_MAIN);
  lane.form->GetPointer().Pinch(50);
  const Rect view = lane.form->GetCamera().GetView();
  data::EnemyStoreModel& model = *lane.data.enemyStoreList_[3];
  StoreInfo& rival = lane.GetLane().BuildEnemyStore(*RivalSite::Find(lane.GetLane(), model));
  lane.GetLane().UpdataMapInfo();
  const int64_t money = lane.GetPlayer().GetMoney();
  const Ref<SubForm> window = MakeRivalDefeat(rival);
  lane.game.forms.Push(window);
  lane.Play("until screen 0; frames 40; key SELECT; until screen 55");
  for (const int frames : {8, 62, 70, 80}) lane.Shoot(frames);
  EXPECT_TRUE(LooksAsBefore(Arrange(lane.pictures, 4), "rival_defeat"));
  lane.Play("read");
  EXPECT_EQ(window->GetResult(), 0);
  EXPECT_EQ(lane.GetPlayer().mapFocus_, ShopMap::MODE_MAIN);
  EXPECT_EQ(lane.form->GetCamera().GetView(), view);
  EXPECT_EQ(lane.GetLane().stores_.Size(), 1);
  EXPECT_GT(lane.GetPlayer().GetMoney(), money) << "what he leaves";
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
