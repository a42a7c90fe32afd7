/*
 * Drags rectangles over a surface in measuring mode and reads the labels drawn beside them. A
 * script moves the pointer in screen units, while the labels count in units of the surface. A
 * reader hooked into Graphics collects the drawn lines.
 */
#include <gtest/gtest.h>

#include "framework/app/Canvas.h"
#include "framework/app/touch/SurfaceManagerBase.h"
#include "framework/render/Graphics.h"
#include "tests/TestHost.h"
#include "tests/framework/app/TestApplication.h"

namespace brothwick {
namespace {

class Surface : public SurfaceBase {
 public:
  bool IsGameSurface() const override { return true; }
  void Draw(Graphics&) override {}
  void OnTouchEvent(const TouchEvent&) override {}
};

class SurfaceManager : public SurfaceManagerBase {
 public:
  void AdjustSurfaceLayout() override {}
};

TEST(PaintRects, TellWhereAndHowLargeTheyAre) {
  TestHost host;
  Surface surface;
  surface.SetLocation(60, 0);
  surface.SetSize(600, 840);
  surface.SetScaleRatio(300);
  SurfaceManager surfaces;
  surfaces.GetSurfaceList().AddElement(&surface);
  surfaces.SetMeasuring(true);
  Canvas::GetInstance().SetSurfaceManager(&surfaces);
  TestApplication app;
  // The program must outlive the drags of all cases, which share one run.
  app.lastFrame = 1000;
  host.Start(app);

  // A screen point loses the location of the surface and is divided by three: 90,60 becomes 10,20
  // and 180,150 becomes 40,50, which makes 30x30. Each case goes on with the rectangles of the one
  // before, so their order matters. In the last one 720 would be 220, but the surface ends at 600
  // / 3 = 200, which leaves a width of 20.
  const struct {
    const char* name;
    const char* play;
    StringView labels;
  } cases[] = {
      {"drawn", "drag 90 60 180 150 3", u"10,20 30x30 "},
      {"taken by its lower right corner", "drag 180 150 210 150 3", u"10,20 40x30 "},
      {"taken by its upper left corner, and turned over", "drag 90 60 240 150 3", u"50,50 10x0 "},
      {"beside another, to the edge", "drag 600 300 720 330 3", u"50,50 10x0 180,100 20x10 "},
  };
  for (const auto& c : cases) {
    String labels;
    Graphics::SetLineReader([&](StringView line, Position) { labels += String(line) + u" "; });
    host.GetScript().Add(c.play);
    while (!host.GetScript().IsOver()) host.RunFrame();
    // The frames of the drag have drawn labels too. Only those of one more frame, after the script
    // is over, are compared.
    labels.clear();
    host.RunFrame();
    EXPECT_EQ(labels, c.labels) << c.name;
  }
  // The reader refers to a string that ended with the loop, so it must go before anything else is
  // drawn.
  Graphics::SetLineReader({});
}

}  // namespace
}  // namespace brothwick
