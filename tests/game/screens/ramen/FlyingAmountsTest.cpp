/*
 * Checks that launched amounts sink step by step to zero, and that flying draws nothing from the
 * shared random numbers.
 */
#include "game/drawing/LibMath.h"
#include "game/screens/ramen/FlyingAmounts.h"
#include "tests/game/screens/WindowTest.h"

namespace brothwick {
namespace {

using FlyingAmountsTest = WindowTest;

TEST_F(FlyingAmountsTest, ComeHomeInPiecesAndLeaveTheDiceAlone) {
  Lib::SetSeed(5);
  // The number that follows seed 5 is taken first and the seed is then set again, so the last
  // check fails if a launch or a step has drawn one.
  const int next = Lib::Random(1000);
  Lib::SetSeed(5);
  FlyingAmounts amounts({150, 143}, 27);
  amounts.Launch({{PARAM_DEPTH, 137}, {PARAM_VOLUME, -37}, {PARAM_DEPTH, 4}, {PARAM_FLAVOR, 0}});
  // Two launches for one parameter add up: 137 + 4 = 141.
  EXPECT_EQ(amounts.GetFlying(PARAM_DEPTH), 141);
  EXPECT_EQ(amounts.GetFlying(PARAM_VOLUME), -37);
  int steps = 0, last = 141;
  for (; !amounts.IsOver() && steps < 1000; steps++) {
    amounts.Step();
    const int flying = amounts.GetFlying(PARAM_DEPTH);
    EXPECT_LE(flying, last);
    last = flying;
  }
  EXPECT_EQ(last, 0);
  EXPECT_EQ(amounts.GetFlying(PARAM_VOLUME), 0);
  EXPECT_LT(steps, 100) << "It takes too long to watch";
  EXPECT_EQ(Lib::Random(1000), next);
}

}  // namespace
}  // namespace brothwick
