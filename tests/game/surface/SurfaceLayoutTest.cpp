/*
 * Lays out windows of several sizes and checks the view the game gets, and which key mode remains
 * when the wanted one does not fit.
 */
#include <gtest/gtest.h>

#include "game/surface/SurfaceManager.h"

namespace brothwick {
namespace {

using enum GamePad::Mode;

TEST(SurfaceLayout, FitsGameAndKeypadIntoAnyWindow) {
  const struct {
    const char* window;
    int width, height;
    GamePad::Mode wanted, mode;
    Rect view;
  } kCases[] = {
      {"as it opens", 720, 840, MODE_FULL, MODE_PLAIN, {0, 0, 720, 720}},
      {"small desktop", 480, 560, MODE_PLAIN, MODE_PLAIN, {0, 0, 480, 480}},
      {"just enough for soft keys", 480, 540, MODE_PLAIN, MODE_PLAIN, {0, 0, 480, 480}},
      {"a pixel less", 480, 539, MODE_PLAIN, MODE_OVERLAP, {0, 0, 480, 539}},
      {"wide", 1280, 720, MODE_PLAIN, MODE_OVERLAP, {0, 0, 1280, 720}},
      {"high", 480, 1000, MODE_PLAIN, MODE_PLAIN, {0, 0, 480, 903}},
      {"high, all keys", 480, 1000, MODE_FULL, MODE_FULL, {0, 0, 480, 760}},
  };
  for (const auto& test : kCases) {
    // The shorter side sets the scale, in percent of 240 pixels: 480 * 100 / 240 gives 200, and
    // 720 gives 300.
    const float scale = std::min(test.width, test.height) * 100 / 240.0f;
    const auto layout = SurfaceLayout::Make(test.width, test.height, scale, test.wanted);
    EXPECT_EQ(layout.mode, test.mode) << test.window;
    EXPECT_EQ(layout.view, test.view) << test.window;
  }
}

}  // namespace
}  // namespace brothwick
