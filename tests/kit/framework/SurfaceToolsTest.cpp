/*
 * Checks how touches are converted between screen pixels and the units of a surface, and how
 * WindowMode lowers the scale of a Graphics for as long as it lives. The fixture gives the surface
 * a scale of 300, which is three pixels to a unit.
 */
#include <gtest/gtest.h>

#include "framework/render/Graphics.h"
#include "kit/framework/SurfaceTools.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

struct Surface : SurfaceBase {
  bool IsGameSurface() const override { return true; }
  void Draw(Graphics&) override {}
  void OnTouchEvent(const TouchEvent&) override {}
};

class SurfaceToolsTest : public testing::Test {
 protected:
  SurfaceToolsTest() { surface_.SetScaleRatio(300); }

  TestHost host_;
  Surface surface_;
};

TEST_F(SurfaceToolsTest, FindAPlaceInOtherUnits) {
  surface_.SetLocation(30, 60);
  // The offset counts towards y, so it is taken off beforehand: (90 - 30) / 3 = 20 and (120 - 60)
  // / 3 = 20.
  const int lower = SurfaceBase::GetTouchOffset({});
  EXPECT_EQ(ScreenTouchToLocal(surface_, {90, 120 - lower}), (Point{20, 20}));
  EXPECT_EQ(LocalTouchToScreen(surface_, {20, 20}), (Point{90, 120 - lower}));
}

TEST_F(SurfaceToolsTest, ShrinkWindowsWhereThereIsLessRoom) {
  // The shorter side comes to 240 units: 540 pixels at 225 are 240, and so are 360 at 150.
  const struct {
    Size pixels;
    float scale;
    Size units;
  } cases[] = {
      {{720, 840}, 300, {240, 280}},
      {{720, 540}, 225, {320, 240}},
      {{360, 840}, 150, {240, 560}},
  };
  Graphics g;
  g.Scale(300);
  for (const auto& [pixels, scale, units] : cases) {
    surface_.SetSize(pixels.Width, pixels.Height);
    {
      // The inner block ends the life of window, and that brings back the scale of 300 checked
      // after it.
      const WindowMode window(g, surface_);
      EXPECT_EQ(window.IsWindowMode(), scale != 300);
      EXPECT_EQ(g.GetScale(), scale);
      EXPECT_EQ((Size{window.GetGameWidth(), window.GetGameHeight()}), units);
    }
    EXPECT_EQ(g.GetScale(), 300);
  }
}

}  // namespace
}  // namespace brothwick
