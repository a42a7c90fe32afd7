/*
 * Checks which offers a management rank opens and how their state survives a save. An offer asks
 * GameProgress for the rank and the event flags, and keeps its own getNum_ and line_. Those two
 * are what a save must restore, even if the table has grown or the save is damaged.
 */
#include <gtest/gtest.h>

#include "game/data/DataTables.h"
#include "game/data/GameProgress.h"
#include "game/data/Rank.h"
#include "tests/TestHost.h"
#include "tests/game/data/TestRow.h"

namespace brothwick::data {
namespace {

class RankTest : public testing::Test {
 protected:
  // All flags are on, so that an offer is hidden only by what a test itself changes.
  RankTest() { game_.eventFlag.fill(true); }

  TestHost host_;
  const DataTables tables_;
  GameProgress game_{tables_};
};

TEST_F(RankTest, ALineIsOnOfferFromItsRankOnUntilItIsUsedUp) {
  Rank pot = MakeRow<Rank>(u"0 スープ材料 5 x 0 0 2 3 5 2 3 3 9 4 1");
  ASSERT_EQ(pot.data_.Size(), 2);
  Rank::Data& offer = pot.data_[0];
  EXPECT_EQ(offer.GetName(), u"スープ材料 1");
  game_.managementRank = 4;
  EXPECT_FALSE(offer.IsLineup(game_));
  game_.managementRank = 5;
  EXPECT_TRUE(offer.IsLineup(game_));
  EXPECT_EQ(offer.GetRestNum(), 3);
  offer.getNum_ = 3;
  EXPECT_FALSE(offer.IsLineup(game_));
  // Put back, so that the flag alone can hide the offer.
  offer.getNum_ = 0;
  game_.eventFlag[FLAG_OPEN_S_N_CREATE] = false;
  EXPECT_FALSE(offer.IsLineup(game_));
}

// Extensions share one offer, and line_ says which of them is next. The second waits for rank 9,
// and past the last one nothing is offered.
TEST_F(RankTest, ExtensionsComeOneAfterTheOther) {
  Rank road = MakeRow<Rank>(u"1 道 11 x 2 4 1 7 2 31 4 9 8 3 -1 0 0");
  ASSERT_EQ(road.data_.Size(), 1);
  Rank::Data& offer = road.data_[0];
  EXPECT_TRUE(offer.IsLineup(game_));
  EXPECT_EQ(offer.GetHideAreaIndex(), 7);
  EXPECT_EQ(offer.GetAfterEventIndex(), 31);
  offer.line_++;
  EXPECT_FALSE(offer.IsLineup(game_));
  game_.managementRank = 9;
  EXPECT_TRUE(offer.IsLineup(game_));
  offer.line_++;
  EXPECT_FALSE(offer.IsLineup(game_));
}

TEST_F(RankTest, ASaveFromAShorterTableLeavesNewLinesFresh) {
  Rank before = MakeRow<Rank>(u"0 魂 7 x 0 0 1 3 1 2 5");
  before.data_[0].getNum_ = 4;
  Rank now = MakeRow<Rank>(u"0 魂 7 x 0 0 2 3 1 2 5 3 2 3 5");
  // Loading has to clear this, as the save knows only the first line.
  now.data_[1].getNum_ = 2;
  LoadRow(now, SaveRow(before));
  EXPECT_EQ(now.data_[0].getNum_, 4);
  EXPECT_EQ(now.data_[1].getNum_, 0);
}

TEST_F(RankTest, ADamagedSaveNamesNoOtherLine) {
  Rank pot = MakeRow<Rank>(u"0 スープ材料 5 x 0 0 2 3 5 2 3 3 9 4 1");
  Rank road = MakeRow<Rank>(u"1 道 11 x 2 4 1 7 2 31 4 9 8 3 -1 0 0");
  for (const Ptr<Rank> rank : {Ptr<Rank>(&pot), Ptr<Rank>(&road)}) {
    // As an index, -1 would lie before the first line; loading brings it back to 0. Both a plain
    // offer and a chain of extensions are tried.
    rank->data_[0].line_ = -1;
    LoadRow(*rank, SaveRow(*rank));
    EXPECT_EQ(rank->data_[0].line_, 0) << rank->id_;
  }
}

}  // namespace
}  // namespace brothwick::data
