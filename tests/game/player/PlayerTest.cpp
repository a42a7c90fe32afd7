#include <gtest/gtest.h>

#include "game/data/GradeReview.h"
#include "game/data/ItemData.h"
#include "game/data/Trophy.h"
#include "game/player/Player.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"
#include "tests/game/data/TestTables.h"

namespace brothwick {
namespace {

class PlayerTest : public testing::Test {
 protected:
  static Player& StartGame() {
    AppData& game = AppData::GetInstance();
    LoadGameData();
    game.LoadSystem();
    game.NewGame({.saveName = u"湯けむり屋"});
    return *game.player_;
  }

  TestHost host_;
  TestGame application_;
  AppData& game_ = AppData::GetInstance();
  Player& player_ = StartGame();
};

TEST_F(PlayerTest, MoneyIsBookedAndRemembered) {
  player_.AddMoney(MONEY_TYPE_SALE, 450);
  player_.AddMoney(MONEY_TYPE_RUNNING, -300);
  EXPECT_EQ(player_.GetMoney(), 5150);
  EXPECT_EQ(player_.GetAccount(MONEY_TYPE_SALE), (Player::Account{.income = 450}));
  EXPECT_EQ(player_.GetAccount(MONEY_TYPE_RUNNING), (Player::Account{.expense = 300}));
  EXPECT_EQ(game_.GetMoneyHighScore(), 5450);
  EXPECT_EQ(game_.sysSave_.strs[SYSSAVES_MONEY_HIGHSCORE_NAME], u"湯けむり屋");

  player_.EventFlagOn(FLAG_ENDING);
  player_.AddMoney(MONEY_TYPE_OTHER, 9000);
  EXPECT_EQ(game_.GetMoneyHighScore(), 5450) << "the result has been shown";
}

TEST_F(PlayerTest, PointsStayWithinTheirLimits) {
  player_.AddResearchPoint(1000);
  EXPECT_EQ(player_.GetResearchPoint(), 100);
  player_.AddResearchPoint(-1000);
  EXPECT_EQ(player_.GetResearchPoint(), 0);
}

TEST_F(PlayerTest, EachRankTakesLonger) {
  for (const auto& [lv, exp] : {std::pair{1, 0},
                                {2, 26},
                                {30, 1790},
                                {31, 1922},
                                {50, 5000},
                                {51, 15'000},
                                {90, 405'000},
                                {91, 414'050},
                                {99, 490'050}}) {
    EXPECT_EQ(Player::GetManagementLvExp(lv), exp) << lv;
  }
}

TEST_F(PlayerTest, RisingListsTrophies) {
  data::FillTable(game_.trophyList_,
                  {u"0 早起き 1 3 0 0 2 0 5 2 0 100", u"1 看板 1 4 0 0 2 0 5 2 0 100",
                   u"2 秘密 1 0 0 0 2 0 5 2 0 100"});
  EXPECT_EQ(player_.AddManagementExp(26 + 89 + 1), 2);
  EXPECT_EQ(player_.managementRankUpNum_, 2);
  EXPECT_TRUE(game_.trophyList_[0]->IsFound());
  EXPECT_FALSE(game_.trophyList_[1]->IsFound());

  player_.AddManagementExp(2'000'000'000);
  EXPECT_EQ(player_.managementRank_, Player::MANAGEMENT_MAX_RANK);
  EXPECT_TRUE(game_.trophyList_[1]->IsFound());
  EXPECT_FALSE(game_.trophyList_[2]->IsFound()) << "no rank lists it";
  EXPECT_EQ(player_.AddManagementExp(1), 0);
}

TEST_F(PlayerTest, AGradeHasItsPriceAndItsTerms) {
  data::FillTable(game_.gradeReviewList_, {u"0 初段 5000 2 2 0 2 2 4 10 -1"});
  player_.managementRank_ = 2;
  player_.count_[COUNT_GUEST_NUM] = 9;
  EXPECT_FALSE(player_.IsCharengeGradeRank());
  player_.count_[COUNT_GUEST_NUM] = 10;
  EXPECT_TRUE(player_.IsCharengeGradeRank());
  player_.AddMoney(MONEY_TYPE_OTHER, -1);
  EXPECT_FALSE(player_.IsCharengeGradeRank());
  player_.AddgRadeRank();
  EXPECT_FALSE(player_.GetCharengeGradeRank());
  EXPECT_EQ(player_.GetGradeName(), u"初段");
}

TEST_F(PlayerTest, AnItemInUseKeepsOthersOut) {
  using Check = Player::UseCheck;
  constexpr auto kDash = data::ItemData::CUSTOMER_TYPE_DASH;
  data::FillTable(game_.itemList_, {u"0 早足 0 0 0 1 0 0 100 -1 0 -1 0 0 5 2 0 0 x",
                                    u"1 駆足 0 0 0 1 0 0 100 -1 0 -1 0 0 5 9 0 0 x",
                                    u"2 早食 0 0 0 1 0 0 100 -1 1 -1 0 0 5 9 0 0 x"});
  const auto& items = game_.itemList_;
  player_.AddUseItem(*items[0]);
  EXPECT_EQ(player_.AddCheckUseItem(*items[2]), Check::TooMany);
  player_.state_[STATE_MOVE_ITEM] = 2;
  EXPECT_EQ(player_.AddCheckUseItem(*items[1]), Check::SameEffect);
  EXPECT_EQ(player_.AddCheckUseItem(*items[2]), Check::Possible);
  for (int second = 0; second < 2; second++) player_.PassUseItemSecond();
  EXPECT_TRUE(player_.CheckUseItem(data::ItemData::MAIN_TYPE_CUSTOMER, kDash));
  player_.PassUseItemSecond();
  EXPECT_FALSE(player_.CheckUseItem(data::ItemData::MAIN_TYPE_CUSTOMER, kDash));
}

}  // namespace
}  // namespace brothwick
