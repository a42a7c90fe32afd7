/*
 * Tests what a ramen brings when the laboratory takes it apart: soul points, experience or items,
 * and what becomes of its toppings. The yields go through Analyze() of the fixture, which also
 * checks that the ramen is used up. The rewards are then compared with the player's totals and the
 * stock of items, not just with the result that is returned.
 */
#include "game/data/ItemData.h"
#include "game/drawing/LibMath.h"
#include "game/player/cooking/Laboratory.h"
#include "tests/game/company/recipes/TestRecipes.h"

namespace brothwick {
namespace {

class LaboratoryTest : public RecipesTest {
 protected:
  // Puts two equal recipes into the book and analyzes the second, so a search by content instead
  // of identity would take the wrong one. The checks in here also run when the analysis fails: the
  // ramen is gone even then.
  Laboratory::Result Analyze(const RamenRecipe& ramen, Laboratory::Yield yield) {
    const Ref<RamenRecipe> kept = MakeRef<RamenRecipe>(ramen), used = MakeRef<RamenRecipe>(ramen);
    player_.ramenRecipe_ = {kept, used};
    const Laboratory::Result result = Laboratory::Analyze(used, yield);
    EXPECT_EQ(player_.ramenRecipe_.Size(), 1);
    EXPECT_EQ(player_.ramenRecipe_[0], kept);
    return result;
  }

  void AddItem(int fortuneRatio) {
    auto item = std::make_unique<data::ItemData>();
    item->fortuneRatio_ = fortuneRatio;
    game_.itemList_.AddElement(std::move(item));
  }

  Player& player_ = *game_.player_;
};

TEST_F(LaboratoryTest, WhatHasSoldWellBringsMore) {
  // Soul points are a tenth of the sum and experience is a fifth, each give or take 20 percent:
  // 1000 gives 80 to 120 points or 160 to 240 experience. Points end at 999, and a share below 1
  // counts as a failure.
  struct {
    int sold;
    Laboratory::Yield yield;
    int least, most;
  } cases[] = {
      {9, Laboratory::SOUL_POINTS, 0, 0},
      {10, Laboratory::SOUL_POINTS, 1, 1},
      {1000, Laboratory::SOUL_POINTS, 80, 120},
      {99'999, Laboratory::SOUL_POINTS, 999, 999},
      {4, Laboratory::EXPERIENCE, 0, 0},
      {1000, Laboratory::EXPERIENCE, 160, 240},
      {100'000, Laboratory::EXPERIENCE, 16'000, 24'000},
  };
  player_.state_[STATE_POINT] = 99'999;
  player_.managementRank_ = Player::MANAGEMENT_MAX_RANK - 1;  // far from the next one
  for (const auto& c : cases) {
    RamenRecipe ramen = MakeRamen({});
    // Taste and charm count like bowls sold, so they are taken off to make the sum exactly c.sold.
    ramen.buyCount_ = c.sold - ramen.GetTaste() - ramen.GetCharm();
    int least = 99'999, most = 0;
    for (int i = 0; i < 500; i++) {
      // Both totals are read anew in each round, because the amount is taken off both of them at
      // the end, whichever it was.
      const int before = player_.GetResearchPoint();
      const int64_t missing = player_.GetManagementNextExp();
      const Laboratory::Result result = Analyze(ramen, c.yield);
      EXPECT_EQ(result.HasFailed(), c.most == 0);
      EXPECT_EQ(player_.GetResearchPoint() - before,
                c.yield == Laboratory::SOUL_POINTS ? result.amount : 0);
      EXPECT_EQ(missing - player_.GetManagementNextExp(),
                c.yield == Laboratory::EXPERIENCE ? result.amount : 0);
      player_.AddResearchPoint(-result.amount);
      player_.AddManagementExp(-result.amount);
      least = std::min(least, result.amount);
      most = std::max(most, result.amount);
    }
    // The 500 rounds have to reach both ends, not just stay between them.
    EXPECT_EQ(std::pair(least, most), std::pair(c.least, c.most)) << c.sold << " of " << c.yield;
  }
}

TEST_F(LaboratoryTest, BetterRamenBringMoreItems) {
  EXPECT_TRUE(Analyze(MakeRamen({}), Laboratory::ITEMS).HasFailed()) << "There is nothing to win";
  // The first item can't be won and the second is won every time, so the counts below don't depend
  // on luck.
  AddItem(0);
  AddItem(100);
  int stock = 0;
  // One item, and one more for each 150 that the four values reach: 149 gives 1, 150 gives 2 and
  // 600 gives 5, which is the limit.
  for (const auto& [param, count] : {std::pair(0, 1), {149, 1}, {150, 2}, {600, 5}, {9999, 5}}) {
    const RamenRecipe ramen = MakeRamen({param, param, param, param});
    EXPECT_EQ(Analyze(ramen, Laboratory::ITEMS).items.Size(), count) << param;
    stock += count;
    EXPECT_EQ(game_.itemList_[1]->GetNum(), stock);
  }
  EXPECT_EQ(game_.itemList_[0]->GetNum(), 0);
}

TEST_F(LaboratoryTest, ToppingsCanBeSaved) {
  RamenRecipe ramen = MakeRamen({});
  EXPECT_FALSE(Laboratory::HasRareTopping(ramen));
  for (const int id : {0, 2, 0}) ramen.AddTopping({.id_ = id});
  for (const auto& topping : game_.toppingList_) topping->stockFlag_ = Lib::YES;
  EXPECT_FALSE(Laboratory::HasRareTopping(ramen));
  game_.toppingList_[2]->stockFlag_ = Lib::NO;
  EXPECT_TRUE(Laboratory::HasRareTopping(ramen));
  Laboratory::TakeOffToppings(ramen);
  EXPECT_TRUE(ramen.topping_.IsEmpty());
  // Each piece goes back into stock, the two equal ones as well, and so does the rare one.
  EXPECT_EQ(game_.toppingList_[0]->GetNum(), 2);
  EXPECT_EQ(game_.toppingList_[2]->GetNum(), 1);
}

}  // namespace
}  // namespace brothwick
