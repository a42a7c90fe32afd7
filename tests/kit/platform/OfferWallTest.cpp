/*
 * Checks that offers are refused and that the balance is stored at every change.
 */
#include <gtest/gtest.h>

#include "kit/platform/OfferWall.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

TEST(OfferWallTest, RefusesEachOfferAndKeepsWhatWasEarned) {
  const TestHost host;
  OfferWall wall;
  wall.Init();
  EXPECT_EQ(wall.GetOfferState(), OfferWall::OfferState::None);
  // All three are called, as || goes on after each false.
  EXPECT_FALSE(wall.ShowOffers() || wall.ShowMovie() || wall.ShowFreeMovie());
  EXPECT_EQ(wall.GetOfferState(), OfferWall::OfferState::Failed);

  // The rows build on each other. Subtracting stops at zero, 0 + 5 - 9 gives 0, but adding -2 may
  // go below, and 6 more then make 4.
  const struct {
    int add, sub, balance;
  } cases[] = {{10, 3, 7}, {0, 7, 0}, {5, 9, 0}, {-2, 0, -2}, {6, 0, 4}};
  for (const auto& c : cases) {
    wall.AddBalance(c.add);
    if (c.sub > 0) wall.SubBalance(c.sub);
    EXPECT_EQ(wall.GetBalance(), c.balance);
    // A second wall shows what was stored.
    OfferWall later;
    later.Init();
    EXPECT_EQ(later.GetBalance(), c.balance);
  }
}

}  // namespace
}  // namespace brothwick
