#include "game/data/EnemyStoreModel.h"
#include "game/forms/SubForm.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

// The story sends an ordinary rival and a strong one. The player is led to each from a close look
// at the street, sees his plot dug and his shop go up, and is back where he was.
TEST(RivalArrivalTest, LooksAsBefore) {
  RunningLane lane({480, 560});
  lane.form->ShowMap(ShopMap::MODE_MAIN);
  lane.form->GetPointer().Pinch(50);
  const Rect view = lane.form->GetCamera().GetView();
  for (const int rival : {0, 3}) {
    Lib::SetSeed(1);
    lane.GetPlayer().sentRival_ = lane.data.enemyStoreList_[rival];
    lane.Play("until screen 52; frames 60");
    for (const int frames : {8, 40, 12, 20}) lane.Shoot(frames);
    lane.Play("read");
    EXPECT_EQ(lane.GetPlayer().mapFocus_, ShopMap::MODE_MAIN);
    EXPECT_EQ(lane.form->GetCamera().GetView(), view);
    EXPECT_EQ(lane.GetLane().stores_.LastElement()->enemyInfo_->modelID_, rival);
  }
  EXPECT_EQ(lane.GetLane().stores_.Size(), 3);
  EXPECT_TRUE(LooksAsBefore(Arrange(lane.pictures, 4), "rival_arrival"));
}

}  // namespace
}  // namespace brothwick
