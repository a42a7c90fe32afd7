#include "game/data/EnemyStoreModel.h"
#include "game/forms/SubForm.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/modes/RunningHall.h"

namespace brothwick {
namespace {

// The story sends an ordinary rival and a strong one. The player is led to each from a close look
// at the street, sees his plot dug and his shop go up, and is back where he was.
TEST(RivalArrivalTest, LooksAsBefore) {
  RunningHall hall({480, 560});
  hall.form->ShowMap(ShopMap::MODE_MAIN);
  hall.form->GetPointer().Pinch(50);
  const Rect view = hall.form->GetCamera().GetView();
  for (const int rival : {0, 3}) {
    Lib::SetSeed(1);
    hall.GetPlayer().sentRival_ = hall.data.enemyStoreList_[rival];
    hall.Play("until screen 52; frames 60");
    for (const int frames : {8, 40, 12, 20}) hall.Shoot(frames);
    hall.Play("read");
    EXPECT_EQ(hall.GetPlayer().mapFocus_, ShopMap::MODE_MAIN);
    EXPECT_EQ(hall.form->GetCamera().GetView(), view);
    EXPECT_EQ(hall.GetHall().stores_.LastElement()->enemyInfo_->modelID_, rival);
  }
  EXPECT_EQ(hall.GetHall().stores_.Size(), 3);
  EXPECT_TRUE(LooksAsBefore(Arrange(hall.pictures, 4), "rival_arrival"));
}

}  // namespace
}  // namespace brothwick
