/*
 * Draws a figure and a picture of the same colour over a grey ground in each render and blend
 * mode, then compares the mixed colours channel by channel. Two more cases look at the state of
 * the modes themselves: how the weights are kept and what a saved state takes back.
 */
#include <gtest/gtest.h>

#include "framework/render/Image.h"
#include "tests/framework/render/SmallScreen.h"

namespace brothwick {
namespace {

struct Mode {
  const char* name;
  std::function<void(Graphics&)> set;
  int shape, picture;  // what becomes of (100, 50, 200) over (80, 80, 80)
};

// The two weights are parts of 255. With 102, or 0.4, red becomes 100 * 0.4 + 80 * 0.6 = 88, which
// is 0x58. Adding at full weight stops at 255, and subtracting takes the figure from the ground
// and stops at 0. Light multiplies by its colour, so green is halved to 25 and blue vanishes. Grey
// is the plain mean, 350 / 3 or about 117, and touches pictures only.
const Mode kModes[] = {
    {"plain", [](Graphics&) {}, 0x6432C8, 0x6432C8},
    {"translucent", [](Graphics& g) { g.SetRenderMode(Graphics::OP_ADD, 102); }, 0x584480,
     0x584480},
    {"light", [](Graphics& g) { g.SetRenderMode(Graphics::OP_ADD, 255, 255); }, 0xB482FF, 0xB482FF},
    {"both weighed apart", [](Graphics& g) { g.SetRenderMode(Graphics::OP_ADD, 51, 102); },
     0x342A48, 0x342A48},
    {"shade", [](Graphics& g) { g.SetRenderMode(Graphics::OP_SUB, 255, 255); }, 0x001E00, 0x001E00},
    {"darker", [](Graphics& g) { g.SetRenderMode(Graphics::OP_REPL, 128, 0); }, 0x321964, 0x321964},
    {"nothing at all", [](Graphics& g) { g.SetRenderMode(Graphics::OP_ADD, 0, 255); }, 0x505050,
     0x505050},
    {"lit", [](Graphics& g) { g.SetBlendMode(Graphics::BLEND_LIGHT, 0xFFFF8000); }, 0x641900,
     0x641900},
    {"painted over", [](Graphics& g) { g.SetBlendMode(Graphics::BLEND_COLOR, Graphics::RED); },
     0xFF0000, 0xFF0000},
    {"mixed in another way than the mode says",
     [](Graphics& g) {
       g.SetRenderMode(Graphics::OP_SUB, 255, 255);
       // The material wins over the render mode, so the result is that of "light" and not of
       // "shade".
       g.SetMaterial(host::Blend::Add);
     },
     0xB482FF, 0xB482FF},
    {"grey pictures", [](Graphics& g) { g.SetBlendMode(Graphics::BLEND_GRAYSCALE, 0); }, 0x6432C8,
     0x757575},
};

TEST(GraphicsModesTest, MixFiguresWithTheTarget) {
  // Column 0 takes the figure and column 1 the picture.
  SmallScreen screen(2, 1);
  const Ref<Image> picture = Image::CreateImage(1, 1);
  picture->Clear(0xFF6432C8);
  for (const Mode& mode : kModes) {
    SCOPED_TRACE(mode.name);
    screen.Paint([&](Graphics& g) {
      g.SetColor(80, 80, 80);
      g.FillRect(0, 0, 2, 1);
      // Set only after the ground is painted, which must stay plain grey.
      mode.set(g);
      g.SetColor(0xFF6432C8);
      g.FillRect(0, 0, 1, 1);
      g.DrawImage(picture, 1, 0);
      // Ends an override that the mode may have set, so that it does not reach the next one.
      g.SetMaterial({});
    });
    for (const auto& [x, expected] : {std::pair(0, mode.shape), {1, mode.picture}}) {
      const int actual = screen.GetPixel(x, 0);
      for (const int shift : {0, 8, 16}) {
        // One step of difference is allowed for rounding. The shift binds tighter than the mask,
        // so this picks out one channel.
        EXPECT_NEAR(actual >> shift & 0xFF, expected >> shift & 0xFF, 1) << "x " << x;
      }
    }
  }
}

TEST(GraphicsModesTest, HalvesMakeAWholeAndStayOne) {
  SmallScreen screen(1, 1);
  screen.Paint([&](Graphics& g) {
    // 128 + 128 is one more than 255, so the target's weight is kept as 127 and must still be so
    // after a push and a pop.
    g.SetRenderMode(Graphics::OP_ADD, 128, 128);
    g.PushRenderMode(Graphics::OP_REPL, 255, 0);
    g.PopRenderMode();
    EXPECT_EQ(g.GetRenderModeDstRatio(), 127);
  });
}

TEST(GraphicsModesTest, ASavedStateTakesBackWhatWasPushed) {
  SmallScreen screen(4, 4);
  screen.Paint([&](Graphics& g) {
    EXPECT_EQ(Graphics::GetCurrent().get(), &g);
    g.SetRenderMode(Graphics::OP_REPL, 255, 0);
    {
      // Its destructor, at the closing brace, has to undo the five pushes below, none of which is
      // popped by hand.
      const Graphics::SavedState state(g);
      g.PushRenderMode(Graphics::OP_SUB, 1, 2);
      g.PushBlendMode(Graphics::BLEND_LIGHT, Graphics::RED);
      g.PushClipRect(1, 1, 1, 1);
      g.PushMatrix(Matrix::Scale(3, 3));
      g.PushOrigin(5, 5);
    }
    EXPECT_EQ(g.GetRenderModeOperator(), Graphics::OP_REPL);
    EXPECT_EQ(g.GetBlendMode(), Graphics::BLEND_NONE);
    EXPECT_EQ(g.GetBlendColor(), 0);
    EXPECT_EQ(g.GetClip(), (Rectangle{0, 0, 4, 4}));
    EXPECT_TRUE(g.GetScreenMatrix().IsIdentity());
  });
}

}  // namespace
}  // namespace brothwick
