#include <gtest/gtest.h>

#include "tests/game/main/modes/RunningHall.h"

namespace brothwick {
namespace {

// Nobody has to wait until the buttons have come in.
TEST(StoreShortcutTest, OpensTheShopUnderTheCursorAtOnce) {
  RunningHall hall;
  hall.GetPlayer().EventFlagOn(FLAG_OPEN_CREATE);
  hall.PointAt({8, 12});
  hall.Play("frames 10; key POUND; frames 4; expect screen none");
  hall.PointAt({14, 12});
  hall.Play("key POUND; frames 4; expect screen 32");
}

}  // namespace
}  // namespace brothwick
