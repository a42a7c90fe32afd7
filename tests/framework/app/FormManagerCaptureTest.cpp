/*
 * Runs a small program on a scripted host and checks the pictures that its form manager captures.
 * In each case the order is given in the create step, the frames run until the program leaves, and
 * the names handed to the completed callback are then read and decoded to compare their sizes. The
 * last checks see that the screen width, the capture state and the pause are back to normal.
 */
#include <gtest/gtest.h>

#include "framework/app/Canvas.h"
#include "framework/app/touch/SurfaceManagerBase.h"
#include "host/Picture.h"
#include "tests/TestHost.h"
#include "tests/framework/app/TestApplication.h"

namespace brothwick {
namespace {

using enum CaptureOrder::Folder;

// The game fills the width of the window.
class Surfaces : public SurfaceManagerBase {
 public:
  Surfaces() { GetSurfaceList().AddElement(&view_); }
  void AdjustSurfaceLayout() override {
    // The side is read anew at each layout, so the surface stays square and follows the width that
    // the screen reports at that moment.
    const int side = host::Host::Get().GetScreen().GetWidth();
    view_.SetSize(side, side);
  }

 private:
  struct View : SurfaceBase {
    bool IsGameSurface() const override { return true; }
    void Draw(Graphics&) override {}
    void OnTouchEvent(const TouchEvent&) override {}
  } view_;
};

TEST(FormManagerCapture, KeepsAPictureInEachSize) {
  using Sizes = std::vector<std::pair<int, int>>;
  const struct {
    const char* name;
    CaptureOrder order;
    Sizes sizes;
    const char* end;  // of the last file's name
  } cases[] = {
      {"for the stores", {}, {{1242, 2208}, {2048, 2732}}, "_2048_2732_129inch.png"},
      {"own ones", {.sizes = {u"300:400,_small", u"400:300"}}, {{300, 400}, {400, 300}}, ".png"},
      {"the game alone", {.sizes = {u",_game"}, .folder = Temporary}, {{240, 240}}, "_game.png"},
      {"what is no size", {.sizes = {u"wide"}}, {}, ""},
  };
  for (const auto& test : cases) {
    SCOPED_TRACE(test.name);
    TestHost host;
    TestApplication app;
    Surfaces surfaces;
    Canvas::GetInstance().SetSurfaceManager(&surfaces);
    // The forms leave in frame 50, within the 60 frames of the script, so the capture has to be
    // complete before then.
    app.lastFrame = 50;
    Vector<String> files;
    app.create = [&] {
      // The cases are const, so the callback goes into a copy of the order.
      CaptureOrder order = test.order;
      order.completed = [&](const Vector<String>& names) { files = names; };
      app.forms.Capture(order);
      EXPECT_TRUE(app.forms.IsCapturing());
    };
    host.GetScript().Add("frames 60");
    EXPECT_EQ(host.Run(app), 0);

    Sizes sizes;
    for (const String& file : files) {
      const auto picture = host::DecodePicture(*host.GetFiles().Read(ToUtf8(file)));
      ASSERT_TRUE(picture);
      sizes.emplace_back(picture->width, picture->height);
    }
    EXPECT_EQ(sizes, test.sizes);
    // An order without a usable size yields no file, and then there is no last element to look at.
    if (!files.IsEmpty()) {
      const std::string folder = test.order.folder == Player
                                     ? host.GetFiles().GetPictureFolder()
                                     : host.GetFiles().GetDataFolder() + "/tmp/capture";
      EXPECT_TRUE(ToUtf8(files.LastElement()).starts_with(folder));
      EXPECT_TRUE(ToUtf8(files.LastElement()).ends_with(test.end));
    }
    EXPECT_EQ(host.GetScreen().GetWidth(), 720);
    EXPECT_FALSE(app.forms.IsCapturing());
    EXPECT_FALSE(app.forms.IsPause());
    // The surfaces end with this turn of the loop, so Canvas must not keep their address.
    Canvas::GetInstance().SetSurfaceManager(nullptr);
  }
}

}  // namespace
}  // namespace brothwick
