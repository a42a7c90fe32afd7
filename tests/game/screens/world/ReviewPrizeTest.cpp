/*
 * Opens the prize window for a review that gives 700 and leads to a speech. Neither may come
 * before the player presses a key, and each must come exactly once.
 */
#include "game/data/Review.h"
#include "game/screens/world/ReviewPrize.h"
#include "tests/game/screens/WindowTest.h"

namespace brothwick {
namespace {

using ReviewPrizeTest = WindowTest;

TEST_F(ReviewPrizeTest, TheJurySpeaksWhenThePrizeHasBeenTaken) {
  constexpr int kSpeech = 1;
  data::Review& review = *game_.reviewList_[0];
  review.prize_ = {data::Review::PRIZE_MONEY, 700};
  review.getPrizeEvent_ = kSpeech;
  const Player& player = Player::GetInstance();
  const int64_t money = player.GetMoney();
  const int heard = game_.eventList_[kSpeech]->exeNum_;
  application_.forms.Push(MakeReviewPrize(review));
  RunFrames(5);
  EXPECT_EQ(player.GetMoney(), money);
  EXPECT_EQ(game_.eventList_[kSpeech]->exeNum_, heard);
  // Keeps pressing for 90 frames, so a prize or speech that came twice would show in the sums.
  for (int press = 0; press < 30; press++) {
    Canvas::GetInstance().KeyClick(KEY_SELECT);
    RunFrames(3);
  }
  EXPECT_EQ(player.GetMoney(), money + 700);
  EXPECT_EQ(game_.eventList_[kSpeech]->exeNum_, heard + 1);
}

}  // namespace
}  // namespace brothwick
