/*
 * Checks changes to images by what reaches the screen, mixed pixel values by their numbers, and
 * images made on another thread. The screen tests compare letters, one for each pixel, with G as
 * the lime background. MakePicture supplies the same four colours everywhere, so each expected
 * value can be traced back to them.
 */
#include "framework/app/IApplication.h"
#include "kit/framework/ImageTools.h"
#include "tests/framework/render/SmallScreen.h"

namespace brothwick {
namespace {

class EmptyApplication : public IApplication {
  void OnUpdate() override {}
  void OnDraw() override {}
};

// Red and blue above, white and yellow below.
Ref<Image> MakePicture() {
  Ref<Image> image = Image::CreateImage(2, 2);
  image->SetARGBPixel(0, 0, Graphics::RED);
  image->SetARGBPixel(1, 0, Graphics::BLUE);
  image->SetARGBPixel(0, 1, Graphics::WHITE);
  image->SetARGBPixel(1, 1, Graphics::YELLOW);
  return image;
}

TEST(ImageTools, ChangeWhatAPictureShows) {
  SmallScreen screen(4, 4);
  const struct {
    const char* name;
    std::function<void(Image&)> change;
    const char* expected;
  } cases[] = {
      {"larger",
       [](Image& i) {
         // Each pixel becomes a block of two by two, with no mixing in between.
         ImageTools::Resize(i, {4, 4});
       },
       "RRBB\n"
       "RRBB\n"
       "WWYY\n"
       "WWYY\n"},
      {"a part, stretched",
       [](Image& i) {
         // The source is the single white pixel at 0, 1, drawn out to three by one.
         ImageTools::Resize(i, {3, 1}, {0, 1, 1, 1});
       },
       "WWWG\n"
       "GGGG\n"
       "GGGG\n"
       "GGGG\n"},
      {"without blue", [](Image& i) { ImageTools::SetTransparentEnabled(i, 0x0000FF, true); },
       "RGGG\n"
       "WYGG\n"
       "GGGG\n"
       "GGGG\n"},
      {"and with it again",
       [](Image& i) {
         ImageTools::SetTransparentEnabled(i, 0x0000FF, true);
         ImageTools::SetTransparentEnabled(i, 0x0000FF, false);
       },
       "RBGG\n"
       "WYGG\n"
       "GGGG\n"
       "GGGG\n"},
      {"in one colour", [](Image& i) { ImageTools::EraseColor(i, 300, -5, 0, 999); },
       "RRGG\n"
       "RRGG\n"
       "GGGG\n"
       "GGGG\n"},
  };
  for (const auto& c : cases) {
    screen.Paint([&](Graphics& g) {
      g.SetColor(Graphics::LIME);
      g.FillRect(0, 0, 4, 4);
      const Ref<Image> image = MakePicture();
      g.DrawImage(image, 0, 0);  // brings it to the graphics card
      // Covers the first drawing, so what is read can come from the second alone. That one must
      // show the change although the old pixels were already on the card.
      g.FillRect(0, 0, 4, 4);
      c.change(*image);
      g.DrawImage(image, 0, 0);
    });
    EXPECT_EQ(screen.Read(), c.expected) << c.name;
  }
}

TEST(ImageTools, MixNeighbours) {
  const Ref<Image> image = MakePicture();
  EXPECT_EQ(ImageTools::GetPixelBilinear(*image, 1, 0), 0xFF0000FF);
  // Halfway between red and blue both are 127.5, rounded up to 0x80.
  EXPECT_EQ(ImageTools::GetPixelBilinear(*image, 0.5f, 0), 0xFF800080);
  // Points outside are moved to the edge, here to x 0. A fifth of the way from red to white, green
  // and blue are 0.2 * 255 = 51 = 0x33.
  EXPECT_EQ(ImageTools::GetPixelBilinear(*image, -3, 0.2f), 0xFFFF3333);
  EXPECT_EQ(ImageTools::GetPixelBilinear(*image, 9, 9), 0xFFFFFF00);
  EXPECT_EQ(ImageTools::GetPixelBilinear(*Image::CreateImage(0, 0), 0, 0), 0u);
}

TEST(ImageTools, MakePicturesOnAnotherThread) {
  const TestHost host;
  EmptyApplication app;
  const auto make = [] {
    Ref<Image> picture = MakePicture();
    picture->SetName(u"sign");
    return picture;
  };
  const Ref<Image> image = ImageTools::CreateAsyncImage(make);
  const Ref<Image> unwanted = ImageTools::CreateAsyncImage(make);
  // Disposed before its picture can be taken over.
  unwanted->Dispose();
  EXPECT_EQ(image->GetWidth(), 0);
  // Waiting for the name of the unwanted image proves that its result has arrived. Without it, the
  // width of 0 below might just mean that the thread wasn't done yet.
  EXPECT_TRUE(app.Wait([&] { return image->GetWidth() == 2 && !unwanted->GetName().empty(); }));
  EXPECT_EQ(image->GetName(), u"sign");
  EXPECT_EQ(image->GetARGBPixel(1, 1), 0xFFFFFF00);
  EXPECT_EQ(unwanted->GetWidth(), 0) << "nothing brings back what is disposed";
}

}  // namespace
}  // namespace brothwick
