/*
 * Checks what a player gains from rank bonuses, from goods delivered by the story and from loading
 * a save with limits out of range. The fixture raises the rank and switches on three event flags;
 * MakeBonus builds a bonus row from text, and BuyRankBonus on the first line of that row is judged
 * by the points spent and by the change in the player's state array. The tests work on the live
 * game objects, so expected values are copied or read before each step that changes them.
 */
#include <gtest/gtest.h>

#include "framework/io/SaveVersion.h"
#include "game/data/HideArea.h"
#include "game/data/StoreData.h"
#include "game/data/ToppingMaterial.h"
#include "game/main/Steward.h"
#include "game/player/Player.h"
#include "runtime/compat/JString.h"
#include "tests/game/BusyGame.h"
#include "tests/game/data/TestRow.h"

namespace brothwick {
namespace {

using data::MakeRow, data::Rank;

class PlayerRewardsTest : public testing::Test {
 protected:
  PlayerRewardsTest() {
    player_.managementRank_ = 30;
    for (const EventFlag flag : {FLAG_OPEN_S_N_CREATE, FLAG_MAP_CHANGE, FLAG_RALLY_OPEN}) {
      player_.EventFlagOn(flag);
    }
  }

  // Members are built in this order, so the game exists before the reference to its player is
  // bound, and both are ready when the constructor body sets the rank.
  BusyGame busy_;
  Player& player_ = Player::GetInstance();
};

// A row of every kind: its lines begin at rank 2 and cost 4 points.
Rank MakeBonus(Rank::Type type) {
  // The kind is the third column, and the columns after it differ between kinds, so each branch
  // appends its own tail.
  String columns = u"0 x " + JString::ValueOf(type) + u" x";
  if (type == Rank::TYPE_EXTENSION || type == Rank::TYPE_ROAD_UPGRADE) {
    return MakeRow<Rank>(columns + u" 2 4 2 0 4 -1 4 40 0 4 -1 0 0");
  }
  if (type == Rank::TYPE_STORE_ADD) return MakeRow<Rank>(columns + u" 0 1 3 2 4 4 0");
  return MakeRow<Rank>(columns + u" 0 0 1 3 2 4 3");
}

TEST_F(PlayerRewardsTest, ABonusIsPaidAndKept) {
  struct {
    Rank::Type type;
    int times;
    // STATE_END marks a bonus that must leave the whole state array as it was.
    PlayerState limit;
    // The gain is for the whole purchase, not for one piece: two water bonuses give 10, thus 5
    // each.
    int gain;
  } cases[] = {
      {Rank::TYPE_WATER_RATIO_LIMIT_UP, 2, STATE_WATER_PLUS, 10},
      {Rank::TYPE_WATER_RATIO_LIMIT_DOWN, 2, STATE_WATER_MINUS, 10},
      {Rank::TYPE_THICK_LIMIT_UP, 1, STATE_THICK_PLUS, 1},
      {Rank::TYPE_THICK_LIMIT_DOWN, 1, STATE_THICK_MINUS, 1},
      {Rank::TYPE_SHAPE_ADD, 1, STATE_SHAPE, 1},
      {Rank::TYPE_SOUP_MATERIAL_UP, 2, STATE_SOUP_MATERIAL, 2},
      {Rank::TYPE_TOPPING_UP, 3, STATE_TOPPING, 3},
      {Rank::TYPE_POINT_UP, 3, STATE_POINT, 30},
      {Rank::TYPE_EXTENSION, 1, STATE_END, 0},
      {Rank::TYPE_STORE_ADD, 1, STATE_END, 0},
      {Rank::TYPE_LINE_FLOOR, 2, STATE_LINE_FLOOR, 2},
      {Rank::TYPE_ROAD_UPGRADE, 1, STATE_ROAD_UP, 1},
      {Rank::TYPE_STRATEGY_UP, 1, STATE_STRATEGY, 1},
      {Rank::TYPE_MOVE_ITEM_UP, 2, STATE_MOVE_ITEM, 2},
  };
  for (const auto& [type, times, limit, gain] : cases) {
    Rank rank = MakeBonus(type);
    Rank::Data& bonus = rank.data_[0];
    const int rest = bonus.GetRestNum();
    auto expected = player_.state_;
    // One point short: two pieces cost 8, and the player has 7.
    player_.managementRankPoint_ = 4 * times - 1;
    EXPECT_FALSE(player_.BuyRankBonus(bonus, times)) << type << ": a point is missing";
    player_.managementRankPoint_ = 100;
    // 100 points would pay for 25 pieces, so here it is the number left that should refuse. A
    // refusal has to leave points and state untouched.
    EXPECT_FALSE(player_.BuyRankBonus(bonus, rest + 1)) << type;
    EXPECT_EQ(player_.managementRankPoint_, 100) << type;
    EXPECT_EQ(player_.state_, expected) << type;

    // The whole array is compared, so a bonus that also moved another limit would be noticed.
    if (limit != STATE_END) expected[limit] += gain;
    EXPECT_TRUE(player_.BuyRankBonus(bonus, times)) << type;
    EXPECT_EQ(player_.managementRankPoint_, 100 - 4 * times) << type;
    EXPECT_EQ(player_.state_, expected) << type;
    // rest was read before the purchase, so after buying at least one piece the same number is too
    // many.
    EXPECT_FALSE(player_.BuyRankBonus(bonus, rest)) << type << ": so many are not left";
  }
}

TEST_F(PlayerRewardsTest, GoodsArriveWithoutAnyScreen) {
  data::ToppingMaterial& topping = *busy_.game.toppingList_[2];
  const int before = topping.GetNum();
  EXPECT_FALSE(topping.IsOnSale());
  Steward::Answer(data::StoryScene(data::ArrivalScene{Get::TYPE_TOPPING, {topping.id_}}));
  EXPECT_TRUE(topping.IsOnSale());
  EXPECT_GT(topping.GetNum(), before) << "a present comes along";
}

TEST_F(PlayerRewardsTest, ADamagedSaveBringsNoMoreThanTheKitchenHolds) {
  player_.state_[STATE_WATER_MINUS] = -5;
  player_.state_[STATE_THICK_PLUS] = 3;
  player_.state_[STATE_SOUP_MATERIAL] = 9;
  // The trip through bytes brings the values into range: -5 becomes 0, 3 becomes 2 and 9 becomes
  // 8.
  LoadBytes(SaveBytes(player_), kSaveVersion, player_);
  EXPECT_EQ(player_.state_[STATE_WATER_MINUS], 0);
  EXPECT_EQ(player_.state_[STATE_THICK_PLUS], 2);
  EXPECT_EQ(player_.state_[STATE_SOUP_MATERIAL], 8);
}

TEST_F(PlayerRewardsTest, ABonusBringsAShopOrLand) {
  player_.managementRankPoint_ = 8;
  const data::StoreData& kind = *busy_.game.storeDataList_[4];
  const int before = kind.GetNum();
  Rank shops = MakeBonus(Rank::TYPE_STORE_ADD), land = MakeBonus(Rank::TYPE_EXTENSION);
  EXPECT_TRUE(player_.BuyRankBonus(shops.data_[0]));
  EXPECT_EQ(kind.GetNum(), before + 1);
  // Read after the shop was bought and before the land, so that the growth can come from the land
  // alone.
  const int width = player_.museumShopMap_->GetLaneView(ShopMap::Extent::OpenArea).Width;
  EXPECT_TRUE(player_.BuyRankBonus(land.data_[0]));
  EXPECT_GT(player_.museumShopMap_->GetLaneView(ShopMap::Extent::OpenArea).Width, width);
}

}  // namespace
}  // namespace brothwick
