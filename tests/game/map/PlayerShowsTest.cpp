/*
 * Runs trophies and guests' presents frame by frame and checks when prizes are paid and which
 * events start. Both use the same time on the screen, so one waits for the other, and a present
 * also waits until StartGuestStory is called. GetEvents gives all events started so far, not just
 * the latest.
 */
#include "game/data/Customer.h"
#include "game/data/GameProgress.h"
#include "game/data/Trophy.h"
#include "tests/game/SmallCompany.h"

namespace brothwick {
namespace {

class PlayerShowsTest : public SmallCompany {
 protected:
  PlayerShowsTest() {
    data::FillTable(game_.customerList_,
                    {u"0 学生 0 0 0 0 0 1 3 800 3 5 3 3 2 0 4 30 0 25 0 腹へった 7 2 2 4 0 2 5 1"});
    data::FillTable(game_.trophyList_,
                    {u"0 来客 0 0 1 0 2 0 100 2 0 1000", u"1 来客 0 0 1 0 2 0 10 2 0 300"});
    // Fifty guests win the second trophy but not the first, so a gain of 300 tells which one it
    // was.
    progress_.count[COUNT_GUEST_NUM] = 50;
  }

  void Run(int frames) {
    for (int i = 0; i < frames; i++) {
      player_.shows_.ProTrophy(progress_);
      player_.shows_.ProGuestGift();
    }
  }

  data::GameProgress progress_{.tables = game_, .date = {3, 5}};
  PlayerShows& shows_ = player_.shows_;
};

TEST_F(PlayerShowsTest, ATrophyBringsItsPrizeWhenItsPanelLeaves) {
  const int64_t money = player_.GetMoney();
  // The prize comes with the 85th frame and not before.
  Run(84);
  EXPECT_EQ(player_.GetMoney(), money);
  Run(1);
  EXPECT_EQ(player_.GetMoney(), money + 300);
  const data::Trophy& trophy = *game_.trophyList_[1];
  EXPECT_TRUE(trophy.IsFound() && trophy.IsClear());
  // Year 3 and month 5 of progress_, as 3 * 100 + 5.
  EXPECT_EQ(trophy.year_ * 100 + trophy.month_, 305);
  Run(200);
  EXPECT_EQ(player_.GetMoney(), money + 300) << "only once";
}

TEST_F(PlayerShowsTest, PresentsComeOneByOneAndBeforeTrophies) {
  data::Customer& student = *game_.customerList_[0];
  // Four presents are handed in, two of them alike, but only three events come of them.
  const int64_t money = player_.GetMoney();
  shows_.AddGuestGift(student, 0, u"しょうゆラーメン");
  shows_.AddGuestGift(student, 0, u"しょうゆラーメン");
  shows_.AddGuestGift(student, 1, u"");
  shows_.AddGuestGift(student, 2, u"");
  Run(60);
  EXPECT_TRUE(GetEvents().empty()) << "he waits until the company has time for him";
  shows_.StartGuestStory();
  EXPECT_EQ(GetEvents(), (std::vector{7, 4})) << "why he became a regular, and his present";
  EXPECT_EQ(player_.delayEventStock_.back().repParam_, u"しょうゆラーメン");
  Run(20 + 60);
  shows_.StartGuestStory();
  EXPECT_EQ(GetEvents(), (std::vector{7, 4, 5}));
  // The trophy's own 85 frames begin only once the last present has had its 20.
  Run(20 + 84);
  EXPECT_EQ(player_.GetMoney(), money);
  Run(1);
  EXPECT_EQ(player_.GetMoney(), money + 300);
}

// Whether he still brings his present, waits, or has begun to speak.
TEST_F(PlayerShowsTest, GuestsKnowTheNewNameOfARamen) {
  RamenRecipe ramen;
  ramen.name_ = u"しょうゆラーメン";
  player_.StartEvent(3, {.text = ramen.name_});
  shows_.AddGuestGift(*game_.customerList_[0], 0, ramen.name_);
  player_.RenameRamen(ramen, u"つきしお");
  // The second renaming has to start from the name given by the first, so the recipe is brought up
  // to date here.
  ramen.name_ = u"つきしお";
  // Long enough for the present to have been brought on, so that the next renaming meets it while
  // it waits for its story.
  Run(60);
  player_.RenameRamen(ramen, u"月しお");
  shows_.StartGuestStory();
  EXPECT_EQ(GetEvents(), (std::vector{3, 7, 4}));
  for (const DelayEvent& event : player_.delayEventStock_) {
    EXPECT_EQ(event.repParam_, event.eventID_ == 4 ? u"" : u"月しお") << event.eventID_;
  }
}

}  // namespace
}  // namespace brothwick
