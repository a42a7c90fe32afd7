/*
 * Chains the setters of one option: the second Keys call replaces the first, while both Collision
 * values stay, 1 and 2 giving 3.
 */
#include <gtest/gtest.h>

#include "framework/app/touch/TouchOption.h"

namespace brothwick {
namespace {

TEST(TouchOption, IsBuiltInARow) {
  const TouchOption option =
      TouchOption(8).Flag(4).Arg({1, 2}).Keys({3}).Keys({7}).Collision(1).Collision(2);
  EXPECT_EQ(option.flag, 4);
  EXPECT_EQ(option.args, (Vector<int>{1, 2}));
  EXPECT_EQ(option.keys, Vector<int>{7});
  EXPECT_EQ(option.collisionBits, 3);
}

}  // namespace
}  // namespace brothwick
