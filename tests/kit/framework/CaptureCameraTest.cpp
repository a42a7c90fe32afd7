/*
 * Checks that a drawing function can be captured into an image whose corner is the corner of the
 * given rectangle.
 */
#include <gtest/gtest.h>

#include "framework/render/Graphics.h"
#include "kit/framework/CaptureCamera.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

TEST(CaptureCameraTest, TakesWhatLiesInTheRectangle) {
  const TestHost host;
  const auto camera = [](Graphics& g) {
    g.SetColor(Graphics::RED);
    g.FillRect(4, 5, 1, 1);
  };
  // The rectangle is x, y, width and height. The red pixel at 4, 5 therefore lands at 1, 0, and
  // its undrawn neighbour stays transparent.
  const Ref<Image> picture = CaptureCamera(camera, {3, 5, 2, 1});
  EXPECT_EQ(picture->GetWidth(), 2);
  EXPECT_EQ(picture->GetARGBPixel(0, 0), 0u);
  EXPECT_EQ(picture->GetARGBPixel(1, 0), static_cast<uint32_t>(Graphics::RED));
}

}  // namespace
}  // namespace brothwick
