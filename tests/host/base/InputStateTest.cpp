/*
 * Sends events to an InputState, which holds them back until NextFrame and spreads them over
 * several frames where a press would otherwise go unseen.
 */
#include <gtest/gtest.h>

#include "host/base/InputState.h"

namespace brothwick::host {
namespace {

using Type = InputEvent::Type;

TEST(InputStateTest, ShowsEvenTheShortestClick) {
  InputState input;
  input.Receive({.type = Type::PointerDown, .x = 10, .y = 20});
  input.Receive({.type = Type::PointerUp, .x = 10, .y = 20});
  input.Receive({.type = Type::PointerMove, .x = 50, .y = 60});
  input.Receive({.type = Type::PointerDown, .x = 50, .y = 60});

  // Takes the first press and stops before its release, as both in one frame would cancel out. The
  // 100 is the height from which y is turned over: 100 - 20 = 80.
  input.NextFrame(100);
  EXPECT_TRUE(input.IsMouseHeld(MouseButton::Left));
  EXPECT_EQ(input.GetMouseX(), 10);
  EXPECT_EQ(input.GetMouseY(), 80);
  input.NextFrame(100);
  EXPECT_FALSE(input.IsMouseHeld(MouseButton::Left));
  EXPECT_EQ(input.GetMouseX(), 10);  // though the mouse has already moved on
  // The move and the second press can share this frame, as neither hides the other.
  input.NextFrame(100);
  EXPECT_TRUE(input.IsMouseHeld(MouseButton::Left));
  EXPECT_EQ(input.GetMouseX(), 50);
}

TEST(InputStateTest, ForgetsHeldKeysUntilTheyArePressedAgain) {
  InputState input;
  input.Receive({.type = Type::KeyDown, .key = 'a'});
  input.NextFrame(100);
  input.Forget();
  EXPECT_FALSE(input.IsKeyHeld('a'));
  input.Receive({.type = Type::KeyUp, .key = 'a'});
  input.Receive({.type = Type::KeyDown, .key = 'a'});
  input.NextFrame(100);
  EXPECT_TRUE(input.WasKeyPressed('a'));
}

}  // namespace
}  // namespace brothwick::host
