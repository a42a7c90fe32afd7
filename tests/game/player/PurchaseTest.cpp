/*
 * Runs single purchases and sales through tables of cases, each with a new host and a new player,
 * so that no case inherits the purse of another. A case sets price, medals and stock of one item;
 * Buy is then held against what GetMost and GetPurse say, and Sell against the player's money. An
 * item with a medal price is paid in soul points and others in money, and GetPurse follows the
 * same choice, so one comparison serves both.
 */
#include <gtest/gtest.h>

#include "game/data/ItemData.h"
#include "game/player/Player.h"
#include "game/player/Purchase.h"
#include "game/shell/AppData.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

using Purchase::Result;

// A new company has 5000G and 50 soul points.
TEST(Purchase, LooksAtPriceRoomAndPurse) {
  const struct {
    const char* name;
    // Three pieces at 1'500'000'000 come to 4'500'000'000, more than 32 bits hold, and must still
    // count as too expensive.
    int price, medals, held, pieces;
    // The smaller of what the purse pays and what fits below 99: with 4 held there is room for 95,
    // but 5000 / 100 = 50.
    int most;
    Result result;
    // In the currency of the item. A piece costs at least 10, so two at a price of 3 cost 20.
    int64_t paid;
  } kCases[] = {
      {"some of many", 100, 0, 4, 3, 50, Result::Done, 300},
      {"a cheap one costs more than it says", 3, 0, 0, 2, 99, Result::Done, 20},
      {"all the money", 1250, 0, 0, 4, 4, Result::Done, 5000},
      {"one too many for it", 1250, 0, 0, 5, 4, Result::TooExpensive, 0},
      {"no money for a single one", 5001, 0, 0, 1, 0, Result::TooExpensive, 0},
      {"the 99th piece", 10, 0, 98, 1, 1, Result::Done, 10},
      {"the 100th piece", 10, 0, 98, 2, 1, Result::NoRoom, 0},
      {"a full stock", 10, 0, 99, 1, 0, Result::NoRoom, 0},
      {"a sum beyond 32 bits", 1'500'000'000, 0, 0, 3, 0, Result::TooExpensive, 0},
      {"soul points", 9999, 10, 0, 5, 5, Result::Done, 50},
      {"too few soul points", 1, 10, 0, 6, 5, Result::TooExpensive, 0},
  };
  for (const auto& test : kCases) {
    const TestHost host;
    AppData::GetInstance().player_ = std::make_unique<Player>();
    data::ItemData item;
    item.shopPrice_ = test.price;
    item.shopMedal_ = test.medals;
    item.SetNum(test.held);
    const int64_t purse = Purchase::GetPurse(item);
    EXPECT_EQ(Purchase::GetMost(item), test.most) << test.name;
    EXPECT_EQ(Purchase::Buy(item, test.pieces), test.result) << test.name;
    EXPECT_EQ(Purchase::GetPurse(item), purse - test.paid) << test.name;
    // A purchase is all or nothing: six pieces where five can be paid bring none.
    const int bought = test.result == Result::Done ? test.pieces : 0;
    EXPECT_EQ(item.GetNum(), test.held + bought) << test.name;
  }
}

// Whatever they cost, the shop pays in money.
TEST(Purchase, WhatIsSoldBringsMoney) {
  const struct {
    const char* name;
    int price, medals, pieces;
    // A piece brings a twentieth of its price, 600 / 20 = 30, or 10 for each soul point, 15 * 10 =
    // 150. Asking for 9 of 3 sells the 3.
    int64_t gain;
    int left;
  } kCases[] = {
      {"some", 600, 0, 2, 60, 1},
      {"no more than there are", 600, 0, 9, 90, 0},
      {"bought with soul points", 0, 15, 1, 150, 2},
  };
  for (const auto& test : kCases) {
    const TestHost host;
    AppData::GetInstance().player_ = std::make_unique<Player>();
    data::ItemData item;
    item.shopPrice_ = test.price;
    item.shopMedal_ = test.medals;
    item.SetNum(3);
    Purchase::Sell(item, test.pieces);
    EXPECT_EQ(Player::GetInstance().GetMoney(), 5000 + test.gain) << test.name;
    EXPECT_EQ(item.GetNum(), test.left) << test.name;
  }
}

}  // namespace
}  // namespace brothwick
