/*
 * Checks how an area in game coordinates becomes a rectangle in screen pixels.
 */
#include <gtest/gtest.h>

#include "game/surface/GameView.h"
#include "kit/game/WebBox.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

TEST(WebBoxTest, LiesWhereTheGameSays) {
  const TestHost host;
  GameView& view = GameView::GetInstance();
  view.SetLocation(0, 40);
  // The scale is in percent and the view's location is added: 30 * 1.5 + 40 = 85. Results are
  // rounded, as 3 * 0.33333 gives 1, not 0.
  const struct {
    float scale;
    Rect area, pixels;
  } cases[] = {{150, {30, 30, 100, 50}, {45, 85, 150, 75}}, {33.333f, {0, 0, 3, 6}, {0, 40, 1, 2}}};
  for (const auto& c : cases) {
    view.SetScaleRatio(c.scale);
    EXPECT_EQ(WebBox::ToPixels(view, c.area), c.pixels);
  }
}

}  // namespace
}  // namespace brothwick
