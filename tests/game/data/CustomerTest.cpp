/*
 * Checks how a guest develops: levels from experience, presents from visits, remarks about
 * favourite dishes, and what a save keeps. The limits come partly from the guest's own row and
 * partly from the region, so the fixture fills the regions before it calls NewGame. The tests then
 * move one guest across each limit and look at both sides of it.
 */
#include <gtest/gtest.h>

#include "game/data/Customer.h"
#include "game/data/Region.h"
#include "tests/TestHost.h"
#include "tests/game/data/TestTables.h"

namespace brothwick::data {
namespace {

class CustomerTest : public ::testing::Test {
 protected:
  CustomerTest() {
    // 20 visits make a regular, 45 points please, 25 points of service find out what they like.
    constexpr StringView kRegion = u"0 駅前 1 0 0 0 0 150 0 150 0 1 2 0 0 2 45 25 0 -1 0 5";
    // Four equal rows, so that a test can move the guest to region 3 and see the effect of the
    // index alone.
    FillTable(AppData::GetInstance().regionList_, {kRegion, kRegion, kRegion, kRegion});
    student_.NewGame();
  }

  TestHost host_;
  // Young, with 800 to spend, a wish for depth and aroma, and two presents to give.
  Customer student_ = MakeRow<Customer>(
      u"0 学生 0 0 0 0 0 1 3 800 3 5 3 3 2 0 4 30 0 25 0 腹へった -1 2 2 110 0 2 111 1");
};

TEST_F(CustomerTest, GrowsAndWishesForMoreWithEveryLevel) {
  EXPECT_EQ(student_.GetShowParam(PARAM_BUDGET), 800);
  EXPECT_EQ(student_.GetShowRamenParam(PARAM_DEPTH), 30);
  EXPECT_EQ(student_.AddExp(65, GameMode::Normal), 0);
  // The first level takes 66 points: 65 are not enough, and the 66th brings it.
  EXPECT_EQ(student_.AddExp(1, GameMode::Normal), 1);
  EXPECT_EQ(student_.GetShowParam(PARAM_BUDGET), 900);
  EXPECT_EQ(student_.GetShowParam(PARAM_EAT_SPEED), 4);
  EXPECT_EQ(student_.GetShowRamenParam(PARAM_DEPTH), 50);
  EXPECT_EQ(student_.GetShowRamenParam(PARAM_FLAVOR), 0);
  student_.AdjustLv(GameMode::Hard);
  EXPECT_EQ(student_.GetShowParam(PARAM_BUDGET), 900);
  // Hard mode raises the wish by half, from 50 to 75, and leaves the budget as it was.
  EXPECT_EQ(student_.GetShowRamenParam(PARAM_DEPTH), 75);

  student_.AddExp(10'000'000, GameMode::Normal);
  EXPECT_EQ(student_.GetLv(), 99);
  EXPECT_EQ(student_.AddExp(1, GameMode::Normal), 0);
  // Experience stops at the amount for level 99, and the surplus of the ten million is dropped.
  EXPECT_EQ(student_.exp_, 161'716);
  EXPECT_EQ(student_.GetNextExp(), 0);
  EXPECT_EQ(student_.PassPoint(), 50);

  student_.regionIndex_ = 3;
  EXPECT_EQ(student_.GetLvExp(2), 84);
}

TEST_F(CustomerTest, BecomesARegularAndBringsPresents) {
  EXPECT_FALSE(student_.AddRegularCount(19));
  auto gift = student_.AddRegularCount(5);
  ASSERT_TRUE(gift);
  EXPECT_TRUE(gift->isForRegular && gift->index == 0);
  // 19 + 5 would be 24, but the count stops at the 20 that make a regular.
  EXPECT_EQ(student_.regularCount_, 20);
  // The test marks the present as given, so that the next one can have its turn.
  student_.giftGet_[0] = Lib::YES;
  EXPECT_FALSE(student_.AddRegularCount(60));
  EXPECT_EQ(student_.GetGiftRatio(), 100);
  // The 60 visits filled the ratio to 100 without a present; it comes with the visit after that.
  gift = student_.AddRegularCount(1);
  ASSERT_TRUE(gift);
  EXPECT_TRUE(!gift->isForRegular && gift->index == 1);
  EXPECT_FALSE(student_.AddRegularCount(1)) << "not with every visit";
  student_.giftGet_[1] = Lib::YES;
  EXPECT_FALSE(student_.AddRegularCount(1000));
  EXPECT_EQ(student_.getGiftCount_, 0);
}

TEST_F(CustomerTest, SaysSomethingOnlyOnceTheFavouriteIsKnown) {
  const NoodlesParams liked = {.thickType = 3, .shapeType = 2};
  const auto say = [&](std::optional<NoodlesParams> noodles, int soup, int rating) {
    return student_.GetLikeRamenComment(noodles, soup, rating, Customer::Occasion::Shop).text;
  };
  EXPECT_EQ(say(liked, 0, 99), u"");
  EXPECT_FALSE(student_.AddLikeFound(24));
  // 24 + 24 passes the 25 that are needed. The answer is true just this once, when the favourite
  // becomes known, and false again afterwards.
  EXPECT_TRUE(student_.AddLikeFound(24));
  EXPECT_FALSE(student_.AddLikeFound(24));
  EXPECT_EQ(say(liked, 0, 45), u"これ大好き!!");
  EXPECT_EQ(say(liked, 0, 44), u"好きだけど…");
  EXPECT_EQ(say(liked, 1, 45), u"この麺好きです");
  EXPECT_EQ(say(NoodlesParams{.shapeType = 2}, 0, 45), u"好きな組合せ");
  // The empty braces stand for no noodles at all, unlike the NoodlesParams above, which has a
  // shape but the default thickness.
  EXPECT_EQ(say({}, 1, 45), u"うーん…");
}

TEST_F(CustomerTest, ComesBackFromASave) {
  student_.AddExp(100, GameMode::Normal);
  student_.giftGet_[0] = Lib::YES;
  // This row has one present more than the saved guest, as if the table had grown since. The flags
  // that were saved keep their places and the new present starts as NO.
  Customer loaded = MakeRow<Customer>(
      u"0 学生 0 0 0 0 0 1 3 800 3 5 3 3 2 0 4 30 0 25 0 腹へった -1 3 2 110 0 2 111 1 2 1 1");
  LoadRow(loaded, SaveRow(student_));
  // The shown parameters depend on level and mode, so they are worked out again after loading.
  loaded.AdjustLv(GameMode::Normal);
  EXPECT_EQ(loaded.GetShowParam(PARAM_BUDGET), student_.GetShowParam(PARAM_BUDGET));
  EXPECT_EQ(loaded.giftGet_, (Vector<Lib::Flag>{Lib::YES, Lib::NO, Lib::NO}));
}

}  // namespace
}  // namespace brothwick::data
