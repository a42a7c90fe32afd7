/*
 * Plays a review to its end, first by feeding points and clock times straight into the player's
 * ReviewRun, then by letting a whole busy game run until the judges have eaten. The fixture fills
 * the review table with one row and gives the two result events bare entries that carry an id, so
 * that the tests can compare the ids in the event queue.
 */
#include "game/data/ClerkModel.h"
#include "game/data/EventIds.h"
#include "game/data/Review.h"
#include "game/map/people/HumanClerk.h"
#include "tests/game/BusyGame.h"
#include "tests/game/SmallCompany.h"

namespace brothwick {
namespace {

class ReviewRunTest : public SmallCompany {
 protected:
  ReviewRunTest() {
    // Three judges who want 60 points each, and speak when the prize has been taken.
    data::FillTable(game_.reviewList_, {u"0 会 1 1 0 0 0 0 0 500 3 60 2 0 2000 1"});
    // The list is indexed by event id, so it has to reach up to the failure event. No more than
    // the two results are filled in.
    game_.eventList_.SetSize(data::EV_REVIEW_FAILED + 1);
    for (const int event : {data::EV_REVIEW_CLEAR, data::EV_REVIEW_FAILED}) {
      game_.eventList_[event] = std::make_unique<data::FixEvent>();
      game_.eventList_[event]->id_ = event;
    }
    review_.InitReviewState(0);
  }

  static constexpr int kSpeech = 1;
  ReviewRun& review_ = player_.review_;
};

TEST_F(ReviewRunTest, IsWonByThePointsOfAllJudgesTogether) {
  // Three judges at 60 points make 180. 100 + 79 + 0 is one short; 100 + 80 + 0 just reaches it,
  // although the third judge gave nothing. The losing case runs first, before a win has marked the
  // review as cleared.
  struct {
    std::vector<int> points;
    std::optional<Get> prize;
    std::vector<int> events;
  } cases[] = {
      {{100, 79, 0}, {}, {data::EV_REVIEW_FAILED}},
      {{100, 80, 0}, Get{.type = Get::TYPE_MONEY, .num = 2000}, {kSpeech, data::EV_REVIEW_CLEAR}}};
  for (const auto& c : cases) {
    player_.delayEventStock_.clear();
    review_.InitReviewState(0);
    review_.reviewState_ = ReviewRun::REVIEW_STATE_JUDGE;
    for (const int points : c.points) review_.AddReviewPoint(points);
    // The verdict takes two calls: the first returns nothing even when the points suffice, the
    // second returns the prize.
    EXPECT_FALSE(review_.ProReview());
    EXPECT_EQ(review_.ProReview(), c.prize);
    EXPECT_EQ(game_.reviewList_[0]->IsClear(), c.prize.has_value());
    EXPECT_EQ(GetEvents(), c.events);
    EXPECT_FALSE(review_.GetEntryReview());
  }
}

TEST_F(ReviewRunTest, WaitsForTheMorningAndFailsWithoutAShop) {
  game_.date_ = {1, 4, 23 * TIME_HOUR};
  review_.ProReview();
  EXPECT_TRUE(review_.IsReviewStart());
  game_.date_ = {1, 4, 7 * TIME_HOUR};
  review_.ProReview();
  review_.ProReview();
  EXPECT_EQ(GetEvents(), std::vector<int>{data::EV_REVIEW_FAILED});
}

// Soup has to be ready first. Then they come, one behind the other, and each gives his points.
TEST(ReviewVisitTest, JudgesEatWhereTheyFindTheBestRamen) {
  BusyGame busy;
  Player& player = *busy.game.player_;
  player.EventFlagOn(FLAG_MAP_CHANGE);
  StoreInfo& branch = *player.museumShopMap_->stores_[0];
  branch.AddMenu(BusyGame::MakeRamen(100));
  for (const auto job : {HumanClerk::MAIN_CATEGORY_SERVICE, HumanClerk::MAIN_CATEGORY_COOKING}) {
    branch.AddClerk(busy.game.clerkList_[2 + job]->clerk_).mainCategory_ = job;
  }
  const data::Review& review = *busy.game.reviewList_[0];
  player.review_.InitReviewState(review.id_);
  int judgements = 0, points = 0;
  EXPECT_TRUE(busy.RunUntil([&] {
    // A rise of the total counts as one judge, so two who scored between two looks would be
    // counted once. The maximum is kept so that the last total outlives a reset of the run.
    judgements += player.review_.reviewPoint_ > points;
    points = std::max(points, player.review_.reviewPoint_);
    return !player.review_.GetEntryReview();
  }));
  EXPECT_EQ(judgements, review.peopleNum_);
  EXPECT_GE(points, review.GetClearPoint());
  EXPECT_TRUE(review.IsClear());
}

}  // namespace
}  // namespace brothwick
