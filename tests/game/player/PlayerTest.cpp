/*
 * Exercises the player's bookkeeping in a newly started game: accounts, points, ranks, grades,
 * rivals, moves of the main shop and items in use. The fixture loads the game data and starts a
 * company, and the tests then overwrite table rows, flags or state entries to reach the case they
 * need. Results are read from the player and also from AppData, which keeps the high score,
 * trophies, regions and events that the player's methods change.
 */
#include <gtest/gtest.h>

#include "framework/io/SaveArchive.h"
#include "framework/io/SaveVersion.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/EventIds.h"
#include "game/data/FixEvent.h"
#include "game/data/GameDate.h"
#include "game/data/GradeReview.h"
#include "game/data/ItemData.h"
#include "game/data/Region.h"
#include "game/data/Trophy.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"
#include "tests/game/data/TestTables.h"

namespace brothwick {
namespace {

class PlayerTest : public testing::Test {
 protected:
  // The player is fetched last, once NewGame has run, so that the reference belongs to the company
  // under test. The save name given here is the one expected beside the high score.
  static Player& StartGame() {
    AppData& game = AppData::GetInstance();
    LoadGameData();
    game.LoadSystem();
    game.NewGame({.saveName = u"湯けむり屋"});
    return *game.player_;
  }

  // Declaration order is construction order: host and application come first, and StartGame runs
  // last, when they are in place.
  TestHost host_;
  TestGame application_;
  AppData& game_ = AppData::GetInstance();
  Player& player_ = StartGame();
};

TEST_F(PlayerTest, MoneyIsBookedAndRemembered) {
  player_.AddMoney(MONEY_TYPE_SALE, 450);
  player_.AddMoney(MONEY_TYPE_RUNNING, -300);
  // 5000 at the start + 450 - 300 = 5150. The high score below keeps the peak of 5450 that was
  // reached before the expense.
  EXPECT_EQ(player_.GetMoney(), 5150);
  EXPECT_EQ(player_.GetAccount(MONEY_TYPE_SALE), (Player::Account{.income = 450}));
  EXPECT_EQ(player_.GetAccount(MONEY_TYPE_RUNNING), (Player::Account{.expense = 300}));
  EXPECT_EQ(game_.GetMoneyHighScore(), 5450);
  EXPECT_EQ(game_.GetMoneyHighScoreName(), u"湯けむり屋");

  player_.EventFlagOn(FLAG_ENDING);
  player_.AddMoney(MONEY_TYPE_OTHER, 9000);
  EXPECT_EQ(game_.GetMoneyHighScore(), 5450) << "the result has been shown";
}

TEST_F(PlayerTest, TheAccountAddsUp) {
  // More than 32 bits can hold, so an amount narrowed to int on its way would spoil the sum.
  constexpr int64_t kFortune = 3'000'000'000;
  for (const MoneyType type : {MONEY_TYPE_SALE, MONEY_TYPE_GUEST, MONEY_TYPE_OTHER}) {
    player_.AddMoney(type, 2 * kFortune + type);
    player_.AddMoney(type, -kFortune);
  }
  // The 5000 of a new company are in no account, so the sum has to start with them.
  int64_t sum = 5000;
  for (int type = 0; type < MONEY_TYPE_END; type++) {
    const Player::Account& account = player_.GetAccount(static_cast<MoneyType>(type));
    sum += account.income - account.expense;
  }
  EXPECT_EQ(player_.GetMoney(), sum);
  EXPECT_GT(sum, 3 * kFortune);
}

TEST_F(PlayerTest, PointsStayWithinTheirLimits) {
  // Both ends clamp: 1000 more stops at 100, and 1000 less stops at 0 and not below.
  player_.AddResearchPoint(1000);
  EXPECT_EQ(player_.GetResearchPoint(), 100);
  player_.AddResearchPoint(-1000);
  EXPECT_EQ(player_.GetResearchPoint(), 0);
}

TEST_F(PlayerTest, EachRankTakesLonger) {
  // The pairs lie around the bends of the curve. Ranks 31 and 50 cost twice the square of the rank
  // (2 * 961 = 1922), and 90, 91 and 99 cost fifty times the square (50 * 8281 = 414'050). Between
  // 50 and 51 the cost jumps from 5000 to 15'000.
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
  // The fourth column is the rank that lists a trophy: 3 for the first and 4 for the second. The 0
  // of the third one matches no rank, so it stays hidden even at the top.
  data::FillTable(game_.trophyList_,
                  {u"0 早起き 1 3 0 0 2 0 5 2 0 100", u"1 看板 1 4 0 0 2 0 5 2 0 100",
                   u"2 秘密 1 0 0 0 2 0 5 2 0 100"});
  // 26 lead from rank 1 to 2 and another 89 to rank 3, with 1 left over. The call returns the
  // number of ranks gained, not the new rank.
  EXPECT_EQ(player_.AddManagementExp(26 + 89 + 1), 2);
  EXPECT_EQ(player_.managementRankUpNum_, 2);
  EXPECT_TRUE(game_.trophyList_[0]->IsFound());
  EXPECT_FALSE(game_.trophyList_[1]->IsFound());

  // More than the remaining ranks cost: the climb has to stop at the maximum, after which further
  // experience gains no rank.
  player_.AddManagementExp(2'000'000'000);
  EXPECT_EQ(player_.managementRank_, Player::MANAGEMENT_MAX_RANK);
  EXPECT_TRUE(game_.trophyList_[1]->IsFound());
  EXPECT_FALSE(game_.trophyList_[2]->IsFound()) << "no rank lists it";
  EXPECT_EQ(player_.AddManagementExp(1), 0);
}

TEST_F(PlayerTest, AGradeHasItsPriceAndItsTerms) {
  // The grade costs 5000, exactly what a new company owns. The steps below approach its terms from
  // one below: 9 guests and then 10, 4999 in money and then 5000.
  data::FillTable(game_.gradeReviewList_, {u"0 初段 5000 2 2 0 2 2 4 10 -1"});
  player_.managementRank_ = 2;
  player_.count_[COUNT_GUEST_NUM] = 9;
  EXPECT_FALSE(player_.IsCharengeGradeRank());
  player_.count_[COUNT_GUEST_NUM] = 10;
  EXPECT_TRUE(player_.IsCharengeGradeRank());
  player_.AddMoney(MONEY_TYPE_OTHER, -1);
  EXPECT_FALSE(player_.PassGradeExam());
  player_.AddMoney(MONEY_TYPE_OTHER, 1);
  EXPECT_TRUE(player_.PassGradeExam());
  EXPECT_EQ(player_.GetMoney(), 0);
  // The table has a single grade, so after passing it there is none left to try for.
  EXPECT_FALSE(player_.GetCharengeGradeRank());
  EXPECT_EQ(player_.GetGradeName(), u"初段");
  EXPECT_EQ(Player::GetGradeName(99), u"皆伝") << "a table may have more grades than names";
}

TEST_F(PlayerTest, ARivalTakesDaysToOpenAndPressesOnTheMenu) {
  data::Region& region = *game_.regionList_[0];
  region.enemyStore_ = {{.managementRank = 1, .regulars = 0, .model = 0}};
  player_.EventFlagOn(FLAG_APPEAR_RIVAL_STORE);
  // Until FLAG_MAP_CHANGE is on, no number of days brings a rival.
  for (int day = 0; day < 20; day++) EXPECT_FALSE(player_.AddRivalStore()) << "nowhere to open";
  player_.EventFlagOn(FLAG_MAP_CHANGE);
  std::optional<RivalSite> site;
  int days = 0;
  // The 20 days without a place do not shorten the wait: from here it still takes at least 4 days,
  // and at most 11.
  while (!site && days < 11) {
    site = player_.AddRivalStore();
    days++;
  }
  ASSERT_TRUE(site);
  EXPECT_GE(days, 4);
  EXPECT_EQ(site->rival->appearNum_, 1);
  // Choosing a site sets the region's count for this rival back to 0, while the rival's own number
  // of visits goes up.
  EXPECT_EQ(region.enemyStoreApperCount_[0], 0);

  StoreInfo& shop = player_.museumShopMap_->BuildEnemyStore(*site);
  EXPECT_EQ(shop.area_, site->GetArea());
  for (int day = 0; day < 20; day++) EXPECT_FALSE(player_.AddRivalStore()) << "he is here";

  data::RivalMenu miso, both;
  miso.genre_ = PARAM_MISO;
  miso.sub1_ = PARAM_DEPTH;
  miso.sub2_ = PARAM_VOLUME;
  miso.impact_ = 4;
  both.genre_ = PARAM_SALT;
  both.sub1_ = both.sub2_ = PARAM_VOLUME;
  both.impact_ = 10;
  // A dish presses with its impact once for each place that names the parameter. Volume stands
  // once in miso (4) and twice in both (10 + 10), which makes 24; depth and miso stand once, with
  // 4.
  shop.enemyInfo_->menu_ = {miso, both};
  EXPECT_EQ(player_.GetRivalImpact(PARAM_DEPTH), 4);
  EXPECT_EQ(player_.GetRivalImpact(PARAM_VOLUME), 24);
  EXPECT_EQ(player_.GetRivalImpact(PARAM_MISO), 4);
  EXPECT_EQ(player_.GetRivalImpact(PARAM_PORK), 0);

  RamenRecipe ramen;
  ramen.param_ = {100, 100, 100, 100};
  // Tied to the main shop, the recipe feels the rival there: 100 - 24 = 76.
  ramen.SetParent(&player_.GetMainShopInfo());
  EXPECT_EQ(ramen.GetParam(PARAM_VOLUME), 100 - 24);
}

TEST_F(PlayerTest, TheRivalWhoWasHereLeastComesNext) {
  data::Region& region = *game_.regionList_[0];
  region.enemyStore_ = {{1, 0, 0}, {1, 0, 1}, {1, 0, 2}};
  // With 11 days counted for each of them, a rival can come on the first call, so the choice
  // depends on the visits below. Rivals 1 and 2 tie with one visit, and the expected winner is 2.
  region.enemyStoreApperCount_ = {11, 11, 11};
  for (const auto& [rival, visits] : {std::pair{0, 2}, {1, 1}, {2, 1}}) {
    game_.enemyStoreList_[rival]->oneLimit_ = Lib::NO;
    game_.enemyStoreList_[rival]->appearNum_ = visits;
  }
  player_.EventFlagOn(FLAG_APPEAR_RIVAL_STORE);
  player_.EventFlagOn(FLAG_MAP_CHANGE);
  const auto site = player_.AddRivalStore();
  ASSERT_TRUE(site);
  EXPECT_EQ(site->rival->id_, 2);
  // Only the winner's count starts again; that of rival 1 keeps growing, so his wait is not lost.
  EXPECT_EQ(region.enemyStoreApperCount_[2], 0);
  EXPECT_GT(region.enemyStoreApperCount_[1], 11) << "tries again tomorrow";
}

TEST_F(PlayerTest, TheMainShopGrowsAndMoves) {
  const int width = player_.GetMainShopInfo().area_.Width;
  EXPECT_TRUE(player_.ExpansionMainShop());
  EXPECT_TRUE(player_.ChangeRegion(1));
  EXPECT_GT(player_.GetMainShopInfo().area_.Width, width);
  EXPECT_EQ(&player_.GetRegion(), game_.regionList_[1].get());

  // A refused move must leave the player in region 1, as the index shows.
  game_.regionList_[2]->mapID_ = 99;  // there is no such map
  EXPECT_FALSE(player_.ChangeRegion(2));
  EXPECT_EQ(player_.regionIndex_, 1);
  // All four calls return true although the scale ends at 3, so true does not prove that the shop
  // has grown.
  for (int i = 0; i < 4; i++) EXPECT_TRUE(player_.ExpansionMainShop());
  EXPECT_EQ(player_.mainShopScale_, 3);
}

TEST_F(PlayerTest, OnlyANewStreetGreetsTheShop) {
  player_.AddMoney(MONEY_TYPE_OTHER, 1'000'000);
  // The company starts in region 0, so going back there is no news, and region 1 is new the first
  // time only.
  const struct {
    int region;
    bool isNew;
  } moves[] = {{1, true}, {0, false}, {1, false}, {2, true}};
  // Bound by reference to see the count change; the copy in the loop holds the value from before
  // the move.
  const int& greetings = game_.eventList_[data::EV_CHANGE_REGION_END]->exeNum_;
  for (const auto& [region, isNew] : moves) {
    const int before = greetings;
    EXPECT_TRUE(player_.BuyRegion(*game_.regionList_[region]));
    EXPECT_EQ(greetings > before, isNew) << region;
  }
}

// They knew the time of an item in use as seconds of play.
TEST_F(PlayerTest, ItemsInUseOfOlderGamesGoOn) {
  ByteArrayOutputStream out;
  // The item number and 180 seconds, written as a bare pair of ints. Read with the first save
  // version, the seconds are converted to game time, of which 19 full hours are expected.
  std::array<int, 2> older = {3, 180};
  SaveArchive{out}(older);
  const ByteArray bytes = out.ToByteArray();
  ByteArrayInputStream in(bytes.Span());
  Player::UseItem item;
  LoadArchive{in, kFirstSaveVersion}(item);
  EXPECT_EQ(item.item, 3);
  EXPECT_EQ(item.time / TIME_HOUR, 19);
}

TEST_F(PlayerTest, AnItemInUseKeepsOthersOut) {
  using Check = Player::UseCheck;
  constexpr auto kDash = data::ItemData::CUSTOMER_TYPE_DASH;
  // The first two items share an effect, and the third has another one. The first lasts 2 hours.
  data::FillTable(game_.itemList_, {u"0 早足 0 0 0 1 0 0 100 -1 0 -1 0 0 5 2 0 0 x",
                                    u"1 駆足 0 0 0 1 0 0 100 -1 0 -1 0 0 5 9 0 0 x",
                                    u"2 早食 0 0 0 1 0 0 100 -1 1 -1 0 0 5 9 0 0 x"});
  const auto& items = game_.itemList_;
  player_.AddUseItem(*items[0]);
  // The effects differ, so it is the single place for items that refuses this one. Once there are
  // two places, the refusal of item 1 can come only from its effect.
  EXPECT_EQ(player_.AddCheckUseItem(*items[2]), Check::TooMany);
  player_.state_[STATE_MOVE_ITEM] = 2;
  EXPECT_EQ(player_.AddCheckUseItem(*items[1]), Check::SameEffect);
  EXPECT_EQ(player_.AddCheckUseItem(*items[2]), Check::Possible);
  // The effect holds until one unit before the 2 hours are over and ends exactly when they are.
  player_.PassUseItemTime(2 * TIME_HOUR - 1);
  EXPECT_TRUE(player_.CheckUseItem(data::ItemData::MAIN_TYPE_CUSTOMER, kDash));
  player_.PassUseItemTime(1);
  EXPECT_FALSE(player_.CheckUseItem(data::ItemData::MAIN_TYPE_CUSTOMER, kDash));
}

}  // namespace
}  // namespace brothwick
