/*
 * Checks surfaces that are drawn off the screen and then shown as pictures. A surface has a static
 * part, drawn once and kept, and a dynamic part drawn over it in each frame; their callbacks
 * return whether anything was drawn. Each test builds a surface, renders it, paints its picture on
 * a small screen and compares letters. Further cases cover moving the parts, depth order,
 * resizing, failures and drawing once into a plain image.
 */
#include <gtest/gtest.h>

#include "framework/app/IApplication.h"
#include "framework/render/Offscreen.h"
#include "tests/framework/render/SmallScreen.h"

namespace brothwick {
namespace {

class EmptyApplication : public IApplication {
  void OnUpdate() override {}
  void OnDraw() override {}
};

struct OffscreenTest : testing::Test {
  Ref<Offscreen> MakeSurface(Offscreen::RenderMethod dynamic, Offscreen::RenderMethod fixed = {}) {
    // The layout is asked for through the fixture, so a test can change it after the surface was
    // made.
    return Offscreen::CreateOffscreen(std::move(dynamic), std::move(fixed),
                                      [this] { return layout; });
  }
  // What the surface shows in the next frame.
  std::string Show(const Ref<Offscreen>& surface) {
    // The surfaces have to be rendered before the paint, or the screen would show the previous
    // frame.
    Offscreen::RenderSurfaces();
    screen.Paint([&](Graphics& g) { g.DrawImage(surface->GetImage(), 0, 0, 0, 0, 6, 3); });
    return screen.Read();
  }
  // Returns true so that a callback can pass the result on as its report that something was drawn.
  static bool Fill(Graphics& g, int color, float x, float y, float width, float height) {
    g.SetColor(color);
    g.FillRect(x, y, width, height);
    return true;
  }

  SmallScreen screen{6, 3};
  EmptyApplication application;
  Offscreen::Layout layout{.width = 6, .height = 3};
};

TEST_F(OffscreenTest, DrawsTheDynamicPartOverTheStaticOneAndMovesIt) {
  int drawn = 0, x = 0;
  const Ref<Offscreen> surface = MakeSurface(
      [&](Graphics& g, Offscreen& self) {
        // Moves the static part without drawing it again, which the counter in the other callback
        // confirms.
        self.SetStaticsTransform(static_cast<float>(x), 0);
        return Fill(g, Graphics::RED, 1, 1, 1, 1);
      },
      [&](Graphics& g, Offscreen&) {
        drawn++;
        return Fill(g, Graphics::BLUE, 0, 0, 3, 2);
      });
  EXPECT_EQ(Show(surface), "BBB...\nBRB...\n......\n");
  x = 2;
  // The place that the static part left keeps its colour.
  EXPECT_EQ(Show(surface), "BBBBB.\nBRBBB.\n......\n");
  EXPECT_EQ(drawn, 1);
  // Asks for a fresh drawing outright, which raises the count at once.
  surface->RenderStatics();
  EXPECT_EQ(drawn, 2);
}

TEST_F(OffscreenTest, TakesFiguresBackFromTheStaticPart) {
  Graphics::MeshRecord tree;
  const Ref<Offscreen> surface = MakeSurface({}, [&](Graphics& g, Offscreen&) {
    Fill(g, Graphics::LIME, 0, 0, 6, 3);
    // Figures drawn up to the end call are remembered in tree, so that they can be taken out later
    // without drawing the rest again.
    g.BeginMeshRecord();
    Fill(g, Graphics::RED, 1, 0, 1, 2);
    tree = g.EndMeshRecord();
    return Fill(g, Graphics::BLUE, 4, 0, 1, 1);
  });
  EXPECT_EQ(Show(surface), "GRGGBG\nGRGGGG\nGGGGGG\n");
  surface->RenderAlterStatics([&](Graphics& g, Offscreen&) {
    // The green under the red tree shows again, and the blue figure drawn after it stays.
    g.DeleteMeshes(tree);
    return Fill(g, Graphics::WHITE, 5, 2, 1, 1);
  });
  EXPECT_EQ(Show(surface), "GGGGBG\nGGGGGG\nGGGGGW\n");
}

TEST_F(OffscreenTest, MovesEachOfItsPartsByItself) {
  bool wasRendering = false;
  const Ref<Offscreen> surface = MakeSurface([&](Graphics& g, Offscreen&) {
    wasRendering = Offscreen::IsRendering();
    return Fill(g, Graphics::RED, 0, 0, 1, 1);
  });
  const auto fill = [](Graphics& g, Offscreen&, int id) {
    Fill(g, id == 1 ? Graphics::BLUE : Graphics::LIME, 0, 0, 2, 1);
  };
  surface->RenderStatics();
  for (const int id : {1, 2}) surface->RenderMultiStatics(id, fill);
  surface->SetMultiStaticsTransform(1, 1, 1);
  // Moved to column 4 and stretched to double height, the 2 x 1 part fills two rows.
  surface->SetMultiStaticsTransform(2, 4, 0, 1, 2);
  // The dynamic part takes the same kind of values: down to row 2 and three times as wide.
  surface->SetDynamicsTransform(0, 2, 3, 1);
  EXPECT_EQ(Show(surface), "....GG\n.BB.GG\nRRR...\n");
  // Colours what no part covers and leaves the parts and their places as they were.
  surface->Clear(Graphics::WHITE);
  EXPECT_EQ(Show(surface), "WWWWGG\nWBBWGG\nRRRWWW\n");
  EXPECT_TRUE(wasRendering);
  EXPECT_FALSE(Offscreen::IsRendering());
  Offscreen::DisposeAll();
  EXPECT_TRUE(surface->IsDisposed());
}

TEST_F(OffscreenTest, KeepsItsPictureWhenNothingWasDrawn) {
  bool draws = true;
  const Ref<Offscreen> surface = MakeSurface([&](Graphics& g, Offscreen& self) {
    // Asking for the picture in the middle of its own rendering must not disturb it either.
    if (!draws) self.GetImage();
    // Fill runs before the test of draws, so in the second frame blue is drawn, but the reported
    // false keeps the red picture.
    return Fill(g, draws ? Graphics::RED : Graphics::BLUE, 0, 0, 2, 2) && draws;
  });
  const std::string first = Show(surface);
  draws = false;
  EXPECT_EQ(Show(surface), first);
}

TEST_F(OffscreenTest, OrdersFiguresByDepth) {
  const Ref<Offscreen> surface = MakeSurface([](Graphics& g, Offscreen&) {
    // The greater depth lies in front: red at 2 covers blue at 1, though blue is drawn later.
    g.SetDepth(2);
    Fill(g, Graphics::RED, 0, 0, 3, 1);
    g.SetDepth(1);
    Fill(g, Graphics::BLUE, 1, 0, 4, 2);
    // Puts what follows before both depths used so far.
    g.SetDepthFront();
    return Fill(g, Graphics::LIME, 0, 0, 1, 1);
  });
  EXPECT_EQ(Show(surface), "GRRBB.\n.BBBB.\n......\n");
}

TEST_F(OffscreenTest, OrdersFiguresByLayerAndQueueFirst) {
  const Ref<Offscreen> surface = MakeSurface([](Graphics& g, Offscreen&) {
    g.PushRenderQueue(1);
    Fill(g, Graphics::RED, 0, 0, 3, 1);
    g.PopRenderQueue();
    g.SetDepth(5);
    Fill(g, Graphics::BLUE, 0, 0, 6, 1);
    g.SetDepthLayer(1);
    Fill(g, Graphics::LIME, 2, 0, 2, 1);
    g.SetDepthLayer(0);
    return Fill(g, Graphics::WHITE, 3, 0, 2, 1);
  });
  // The layer counts first, so green covers the red of the higher queue. The queue comes next, and
  // red covers blue despite its depth of 5. White shares blue's depth and wins by being drawn
  // later.
  EXPECT_EQ(Show(surface), "RRGGWB\n......\n......\n");
}

TEST_F(OffscreenTest, AResizeLosesNothing) {
  const Ref<Offscreen> surface =
      MakeSurface({}, [](Graphics& g, Offscreen&) { return Fill(g, Graphics::BLUE, 0, 0, 50, 2); });
  Show(surface);
  // The picture is made larger than the layout asks: 6 gives 32 here, and 40 gives 64 below.
  EXPECT_EQ(surface->GetWidth(), 32);
  layout.width = 40;
  EXPECT_EQ(Show(surface), "BBBBBB\nBBBBBB\n......\n");
  EXPECT_EQ(surface->GetWidth(), 64);
  // Columns 44 to 49 lay outside the first picture, so they are blue only if the static figure, 50
  // wide, was not cut to the old size.
  screen.Paint([&](Graphics& g) { g.DrawImage(surface->GetImage(), 0, 0, 44, 0, 6, 3); });
  EXPECT_EQ(screen.Read(), "BBBBBB\nBBBBBB\n......\n");
}

TEST_F(OffscreenTest, AFailureCostsNoMoreThanThePicture) {
  const Ref<Offscreen> broken = MakeSurface(
      [](Graphics&, Offscreen&) -> bool { throw InvalidOperationException(u"No map"); });
  const Ref<Offscreen> sound =
      MakeSurface([](Graphics& g, Offscreen&) { return Fill(g, Graphics::RED, 0, 0, 1, 1); });
  EXPECT_EQ(Show(broken), "......\n......\n......\n");
  EXPECT_EQ(Show(sound), "R.....\n......\n......\n");
  broken->Dispose();
  // A disposed surface can still be rendered and shown, and leaves the screen empty.
  EXPECT_EQ(Show(broken), "......\n......\n......\n");
}

TEST_F(OffscreenTest, DrawsOnceIntoAPicture) {
  const Ref<Image> image = Image::CreateImage(2, 1);
  Offscreen::Render(*image,
                    [](Graphics& g, Offscreen&) { return Fill(g, Graphics::RED, 1, 0, 1, 1); });
  // The image has no transparency, so the pixel that was not drawn reads as opaque black.
  EXPECT_EQ(image->GetARGBPixel(0, 0), static_cast<uint32_t>(Graphics::BLACK));
  EXPECT_EQ(image->GetARGBPixel(1, 0), static_cast<uint32_t>(Graphics::RED));
}

}  // namespace
}  // namespace brothwick
