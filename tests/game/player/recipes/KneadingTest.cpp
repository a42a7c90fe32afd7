/*
 * Checks the random strokes of Kneading, the hits picked from them and the points that a brine
 * adds. Each test sets the seed before it builds a Kneading, so a failure can be repeated. The
 * first compares one seed with fixed numbers, the others try many seeds against rules that must
 * hold for each.
 */
#include <algorithm>
#include <cstdlib>
#include <gtest/gtest.h>

#include "game/drawing/LibMath.h"
#include "tests/TestHost.h"
#include "game/player/recipes/Kneading.h"

namespace brothwick {
namespace {

class KneadingTest : public testing::Test {
  TestHost host_;
};

// A stroke is good when its value is above zero; zero itself doesn't count.
int CountGood(const Kneading& kneading) {
  const auto& strokes = kneading.GetStrokes();
  return static_cast<int>(
      std::ranges::count_if(strokes, [](const Kneading::Stroke& s) { return s.value > 0; }));
}

int CountPoints(const Kneading& kneading) {
  return static_cast<int>(
      std::ranges::count_if(kneading.GetStrokes(), &Kneading::Stroke::hasPoints));
}

TEST_F(KneadingTest, TheSameSeedKneadsTheSame) {
  // These numbers depend on how many random draws Kneading makes and in which order, so a change
  // to either shows up here even if the rules below still hold.
  constexpr std::array kValues = {15, 13, 15, -9,  10, 10, 11, -16, 8,   12,
                                  12, 8,  9,  -11, 11, 8,  10, 15,  -11, 13};
  constexpr std::array kPoints = {0, 2, 9, 12, 14, 16, 19};
  constexpr Kneading::Hit kHits[] = {{0, 10}, {13, 0}, {11, 0}, {16, 10}};
  Lib::SetSeed(5);
  const Kneading kneading(75, 16, {4, 9});
  for (int i = 0; i < Kneading::kStrokes; i++) {
    EXPECT_EQ(kneading.GetStrokes()[i].value, kValues[i]) << i;
    EXPECT_EQ(kneading.GetStrokes()[i].hasPoints, std::ranges::count(kPoints, i) > 0) << i;
  }
  for (int i = 0; i < Kneading::kHits; i++) {
    EXPECT_EQ(kneading.GetHits()[i].stroke, kHits[i].stroke) << i;
    EXPECT_EQ(kneading.GetHits()[i].soulPoints, kHits[i].soulPoints) << i;
  }
  // The values of strokes 0, 13, 11 and 16, which are hit: 22 in all. Of these, 0 and 16 have
  // points, 10 each.
  EXPECT_EQ(kneading.GetSum(), 15 - 11 + 8 + 10);
  EXPECT_EQ(kneading.GetSoulPoints(), 20);
}

TEST_F(KneadingTest, HitRateAndSpreadLimitTheStrokes) {
  // A stroke's size lies between half the spread and the whole, 15 to 30 for 30. With a spread of
  // 1 it is still 1, and with 0 there is no stroke to speak of.
  struct {
    int hitRate, spread, least, most, sign;  // 0: of either
  } cases[] = {
      {100, 30, 15, 30, 1}, {0, 30, 15, 30, -1}, {50, 30, 15, 30, 0},
      {50, 1, 1, 1, 0},     {100, 0, 0, 0, 0},
  };
  for (const auto& c : cases) {
    for (int seed = 0; seed < 50; seed++) {
      Lib::SetSeed(seed);
      const Kneading kneading(c.hitRate, c.spread, {});
      for (const Kneading::Stroke& stroke : kneading.GetStrokes()) {
        EXPECT_GE(std::abs(stroke.value), c.least);
        EXPECT_LE(std::abs(stroke.value), c.most);
        // Multiplying by a sign of 0 gives 0 and lets both directions pass.
        EXPECT_GE(stroke.value * c.sign, 0);
      }
      EXPECT_EQ(CountPoints(kneading), 0) << "without a brine";
    }
  }
}

TEST_F(KneadingTest, ABrineLeavesFourGoodStrokesPlain) {
  bool hasSix = false;
  for (int seed = 0; seed < 200; seed++) {
    Lib::SetSeed(seed);
    const Kneading kneading(30, 20, {5, 5});
    const int good = CountGood(kneading);
    hasSix |= good == 6;
    // Four good strokes stay without points and at most five get them: 4 good give 0, 6 give 2,
    // and 9 or more give 5.
    EXPECT_EQ(CountPoints(kneading), std::clamp(good - 4, 0, 5)) << good;
    for (const Kneading::Stroke& stroke : kneading.GetStrokes()) {
      EXPECT_TRUE(!stroke.hasPoints || stroke.value > 0);
    }
    for (const Kneading::Hit& hit : kneading.GetHits()) {
      const bool hasPoints = kneading.GetStrokes()[hit.stroke].hasPoints;
      // Compared as equal, so this works both ways: a hit on a stroke with points brings 8 to 12,
      // and a hit on another stays out of that range.
      EXPECT_EQ(hit.soulPoints >= 8 && hit.soulPoints <= 12, hasPoints);
      // Four different strokes are hit; none is picked twice.
      EXPECT_EQ(std::ranges::count(kneading.GetHits(), hit.stroke, &Kneading::Hit::stroke), 1);
    }
  }
  // Makes sure that the seeds reached a case between the two limits of the clamp, where 2 strokes
  // get points.
  EXPECT_TRUE(hasSix);
}

}  // namespace
}  // namespace brothwick
