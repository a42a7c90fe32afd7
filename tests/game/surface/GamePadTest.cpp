#include <gtest/gtest.h>

#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

// The way back lies where the menu's key was, and will be.
TEST(GamePadTest, ATapTooManyDoesNothing) {
  RunningLane lane;
  const std::string key = "tap 426 516; ", map = "tap 100 300; ";
  lane.Play("frames 20; " + key + "frames 20; expect screen 2");
  lane.Play(key + "frames 5; " + key + "frames 20; expect screen none");
  lane.Play(key + "frames 20; expect screen 2");
  lane.Play("frames 20; " + key + "frames 20; expect screen none; " + key + "frames 6; " + key +
            "frames 20; expect screen none");  // the way back is free at once
  lane.Play(key + "frames 20; expect screen 2");
  const Point cursor = lane.GetLane().cursor_;
  lane.Play(key + "frames 5; " + map + "frames 20; expect screen none");
  EXPECT_EQ(lane.GetLane().cursor_, cursor);
  lane.Play(map + "frames 20");
  EXPECT_NE(lane.GetLane().cursor_, cursor);
}

}  // namespace
}  // namespace brothwick
