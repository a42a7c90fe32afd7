#include <gtest/gtest.h>

#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

// Nobody has to wait until the buttons have come in.
TEST(StoreShortcutTest, OpensTheShopUnderTheCursorAtOnce) {
  RunningLane lane;
  lane.GetPlayer().EventFlagOn(FLAG_OPEN_CREATE);
  lane.PointAt({8, 12});
  lane.Play("frames 10; key POUND; frames 4; expect screen none");
  lane.PointAt({14, 12});
  lane.Play("key POUND; frames 4; expect screen 32");
}

}  // namespace
}  // namespace brothwick
