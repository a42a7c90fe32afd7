/*
 * Tests what chance may do in a Kneading: how many strokes are good, how strong they are and which
 * carry soul points. A seed is set before each Kneading is built, so a failing round can be
 * repeated. The results are then read from the finished object, where a hit names its stroke by
 * index, so values and points are looked up through the strokes.
 */
#include <algorithm>
#include <cstdlib>
#include <gtest/gtest.h>

#include "game/drawing/LibMath.h"
#include "game/player/cooking/Kneading.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

class KneadingTest : public testing::Test {
  TestHost host_;
};

int CountGood(const Kneading& kneading) {
  const auto& strokes = kneading.GetStrokes();
  return static_cast<int>(
      std::ranges::count_if(strokes, [](const Kneading::Stroke& s) { return s.value > 0; }));
}

int CountPoints(const Kneading& kneading) {
  return static_cast<int>(
      std::ranges::count_if(kneading.GetStrokes(), &Kneading::Stroke::hasPoints));
}

// Whether a stroke hits the dough has nothing to do with whether it is good.
TEST_F(KneadingTest, AsManyAreGoodAsTheHitRateSays) {
  constexpr int kTimes = 1000;
  double good = 0, goodHits = 0;
  for (int seed = 0; seed < kTimes; seed++) {
    Lib::SetSeed(seed);
    const Kneading kneading(30, 16, {4, 9});
    good += CountGood(kneading);
    int sum = 0;
    for (const Kneading::Hit& hit : kneading.GetHits()) {
      const int value = kneading.GetStrokes()[hit.stroke].value;
      goodHits += value > 0;
      sum += value;
    }
    // The sum takes in the strokes that hit, not all that were dealt.
    EXPECT_EQ(kneading.GetSum(), sum);
  }
  EXPECT_NEAR(good / kTimes / Kneading::kStrokes, 0.3, 0.01);
  EXPECT_NEAR(goodHits / kTimes / Kneading::kHits, 0.3, 0.03);
}

TEST_F(KneadingTest, HitRateAndSpreadLimitTheStrokes) {
  // The weakest stroke has half the spread: 30 allows 15 to 30, either way. A spread of 1 still
  // moves by 1, and a spread of 0 moves nothing.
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
        // Where the sign is 0 the product is 0 as well, so the check passes for gains and losses
        // alike.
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
    // Makes sure that the seeds reach a case between the two ends of the clamp below.
    hasSix |= good == 6;
    // Six good strokes leave 6 - 4 = 2 with points, three leave none, and ten leave 5, the most
    // there can be.
    EXPECT_EQ(CountPoints(kneading), std::clamp(good - 4, 0, 5)) << good;
    for (const Kneading::Stroke& stroke : kneading.GetStrokes()) {
      EXPECT_TRUE(!stroke.hasPoints || stroke.value > 0);
    }
    int soulPoints = 0;
    for (const Kneading::Hit& hit : kneading.GetHits()) {
      const bool hasPoints = kneading.GetStrokes()[hit.stroke].hasPoints;
      soulPoints += hit.soulPoints;
      // A hit pays 8 to 12 points exactly when its stroke carries points. No stroke is hit twice,
      // or it would be paid twice.
      EXPECT_EQ(hit.soulPoints >= 8 && hit.soulPoints <= 12, hasPoints);
      EXPECT_EQ(std::ranges::count(kneading.GetHits(), hit.stroke, &Kneading::Hit::stroke), 1);
    }
    EXPECT_EQ(kneading.GetSoulPoints(), soulPoints);
  }
  EXPECT_TRUE(hasSix);
}

}  // namespace
}  // namespace brothwick
