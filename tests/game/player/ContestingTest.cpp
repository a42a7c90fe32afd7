/*
 * Checks how an entry in a contest is judged: the company's score against the points that the
 * level asks for decides the rank, the win and the event that follows. Compete() enters the level
 * and judges it at once, so a test can vary the level between rounds. The score is taken when the
 * fixture is built, before a test changes the clerks or the level.
 */
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/Contesting.h"
#include "tests/game/screens/WindowTest.h"

namespace brothwick {
namespace {

using data::Contest;

// A new company enters the first level of the clerks.
class ContestingTest : public WindowTest {
 protected:
  std::optional<Contesting::Verdict> Compete() {
    Contesting::Enter(level_);
    return Contesting::Judge();
  }

  Player& player_ = Player::GetInstance();
  Contest::Block& level_ = game_.contestList_[Contest::CONTEST_CLERKS]->block_[0];
  // Reads level_, so it has to be declared after it.
  const int score_ = Contesting::GetScore(level_);
};

TEST_F(ContestingTest, OnlyTheFullScoreWins) {
  struct Case {
    const char* name;
    int clearPoint, rank;
  };
  level_.humanNum_ = 50;
  // The score stays the same and the points needed vary. Twice the score leaves the company half
  // way, at rank 25 of 50; a single missing point still means rank 2, not a shared first place.
  for (const Case& one : {Case{"hardly anything", 1000 * score_, 50},
                          {"half of it", 2 * score_, 25},
                          {"a point is missing", score_ + 1, 2},
                          {"just enough", score_, 1}}) {
    SCOPED_TRACE(one.name);
    level_.clearPoint_ = one.clearPoint;
    ASSERT_TRUE(Compete());
    EXPECT_EQ(level_.oldRank_, one.rank);
    EXPECT_EQ(level_.IsClear(), one.rank == 1);
    EXPECT_EQ(player_.delayEventStock_.front().eventID_,
              one.rank == 1 ? level_.clearEvent_ : level_.failedEvent_);
  }
}

// A fan on the day itself would win any contest.
TEST_F(ContestingTest, EagernessIsNoSkill) {
  // The aura must leave the score as it was when the fixture was built.
  for (const Ptr<HumanClerk>& clerk : player_.GetMainShopInfo().clerk_) clerk->StartAura();
  EXPECT_EQ(Contesting::GetScore(level_), score_);
}

// Judging uses up the entry, so a second Judge() has nothing to return. The first verdict reports
// -1 as the last rank, the next one the rank reached before.
TEST_F(ContestingTest, AnEntryIsJudgedOnce) {
  EXPECT_FALSE(Contesting::Judge()) << "nobody has entered";
  EXPECT_EQ(Compete()->lastRank, -1);
  // Kept now, because the next round writes oldRank_ again.
  const int rank = level_.oldRank_;
  EXPECT_FALSE(Contesting::Judge());
  EXPECT_EQ(Compete()->lastRank, rank);
}

TEST_F(ContestingTest, NobodyWinsOnHisFirstDay) {
  // Without this the loop below would pass on an empty list.
  ASSERT_EQ(Contesting::GetOpenLevels().Size(), 3);
  for (const Ptr<Contest::Block>& level : Contesting::GetOpenLevels()) {
    EXPECT_LT(Contesting::GetScore(*level), level->clearPoint_) << "contest " << level->typeID_;
  }
}

}  // namespace
}  // namespace brothwick
