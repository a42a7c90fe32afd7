/*
 * Checks the score of a ramen against the terms of a review. Each term gives up to 100, and the
 * score is their average over all four groups.
 */
#include <gtest/gtest.h>

#include "game/data/Review.h"
#include "tests/game/data/TestRow.h"

namespace brothwick::data {
namespace {

// A value of 150 where 200 is wanted gives 75. Topping 3 lies in the bowl twice but meets one term
// only, so wanting 3 and 4 gives 50.
TEST(ReviewTest, ScoresHowWellABowlMeetsTheTerms) {
  ReviewedRamen ramen;
  ramen.values[ITEM_PARAM_TASTE] = 150;
  ramen.values[ITEM_PARAM_CHARISMA] = 40;
  ramen.soupParam = {10, 20};
  ramen.shapeType = 2;
  ramen.toppings = {3, 3, 5};
  struct {
    const char* name;
    StringView terms;  // on the ramen, the soup, the noodles and the toppings
    int score;
  } cases[] = {
      {"no term", u"0 0 0 0", 0},
      {"near enough counts in part", u"1 4 0 2 200 0 0 0 0", 75},
      {"a parameter of the ramen", u"1 4 1 3 40 4 0 0 0", 100},
      {"one of two", u"0 2 3 0 10 4 3 1 20 5 0 0", 50},
      {"a shape is right or wrong", u"0 0 1 3 4 2 3 0", 100},
      {"a topping counts once", u"0 0 0 2 3 4", 50},
      {"nothing", u"0 1 3 0 10 5 0 0", 0},
      {"all groups", u"1 4 0 2 150 1 1 3 1 20 2 1 3 4 2 4 1 5", 100},
  };
  for (const auto& c : cases) {
    const Review review =
        MakeRow<Review>(String(u"0 会 1 1 0 ") + String(c.terms) + u" 500 3 60 2 0 2000 -1");
    EXPECT_EQ(review.GetRamenScore(ramen), c.score) << c.name;
    // Three times the 60 of the row.
    EXPECT_EQ(review.GetClearPoint(), 180);
  }
}

}  // namespace
}  // namespace brothwick::data
