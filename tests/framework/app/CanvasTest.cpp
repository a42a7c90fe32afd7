/*
 * Holds a disabled key and then an enabled one by script, and collects the key bits of eight
 * frames, so the test doesn't depend on the frame in which a key arrives.
 */
#include <gtest/gtest.h>

#include "framework/app/Canvas.h"
#include "tests/TestHost.h"
#include "tests/framework/app/TestApplication.h"

namespace brothwick {
namespace {

TEST(Canvas, HearsOnlyTheKeysThatAreEnabled) {
  TestHost host;
  TestApplication app;
  app.lastFrame = 20;
  host.Start(app);
  Canvas& canvas = Canvas::GetInstance();
  canvas.SetDisableKeyBits(KEY_UP);
  host.GetScript().Add("hold UP 2; hold DOWN 2");
  int pressed = 0;
  for (int frame = 0; frame < 8; frame++) {
    host.RunFrame();
    pressed |= canvas.GetKeyState();
  }
  EXPECT_EQ(pressed, KEY_DOWN);
}

}  // namespace
}  // namespace brothwick
