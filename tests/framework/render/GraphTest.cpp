/*
 * Checks the number results of easing and of Bezier curves, above all how they are rounded.
 */
#include <gtest/gtest.h>

#include "framework/render/Graph.h"

namespace brothwick {
namespace {

TEST(GraphTest, EasesBetweenItsEnds) {
  struct Case {
    int v0, v1, frame, edging, expected;
  };
  // With edging 0 the way is even, so frame 5 of 20 gives 25. Positive edging hurries at the
  // start, negative at the end, and frames outside 0 to 20 stay at the nearer end.
  const Case cases[] = {
      {0, 100, 10, 0, 50},   {0, 100, 5, 0, 25},     {0, 100, 10, 100, 81}, {0, 100, 10, -100, 18},
      {0, 100, 5, 100, 47},  {0, 100, 5, -100, 2},   {100, 0, 5, 100, 52},  {0, 100, -1, 70, 0},
      {0, 100, 20, 70, 100}, {0, 100, 19, 300, 100}, {0, 100, 1, -300, 0},
  };
  for (const Case& c : cases) {
    EXPECT_EQ(Graph::Easing(c.v0, c.v1, 20, c.frame, c.edging), c.expected)
        << "frame " << c.frame << ", edging " << c.edging;
  }
  // A length of zero yields the end value.
  EXPECT_EQ(Graph::Easing(7, 9, 0, 0, 0), 9);
}

TEST(GraphTest, LargeSumsKeepTheDigitsOfAFloat) {
  // An exact third is 41'152'263'000, but floats of this size lie 4096 apart.
  EXPECT_EQ(Graph::Easing(int64_t{0}, int64_t{123'456'789'000}, int64_t{3}, int64_t{1}, 0),
            int64_t{41'152'266'240});
}

TEST(GraphTest, BezierGoesTowardsTheMiddlePoint) {
  // 2048 is half the way: x is 50 / 2 + 100 / 4 = 50.
  EXPECT_EQ(Graph::Bezier({0, 0}, {50, 100}, {100, 0}, 2048), (Point{50, 50}));
  EXPECT_EQ(Graph::Bezier({-3, 7}, {50, 100}, {100, 0}, 0), (Point{-3, 7}));
  // -0.75 and -1.25 are cut toward zero.
  EXPECT_EQ(Graph::Bezier({0, 0}, {0, 0}, {-3, -5}, 2048), (Point{0, -1}));
}

}  // namespace
}  // namespace brothwick
