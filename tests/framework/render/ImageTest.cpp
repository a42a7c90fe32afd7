/*
 * Loads, changes and disposes of images and checks what their pixels read as and what reaches the
 * screen. Draws made within one paint must each keep the state the image had at that moment. The
 * last case looks at which images are placed on a common texture.
 */
#include <gtest/gtest.h>

#include "framework/render/Image.h"
#include "host/Picture.h"
#include "runtime/util/Exception.h"
#include "tests/TestFile.h"
#include "tests/framework/render/SmallScreen.h"

namespace brothwick {
namespace {

class ImageTest : public testing::Test {
 protected:
  SmallScreen screen_{4, 1};
};

TEST_F(ImageTest, ReadsPictureFiles) {
  const std::vector<uint8_t> png =
      host::EncodePng({.width = 2, .height = 1, .rgba = {1, 2, 3, 4, 5, 6, 7, 255}});
  const Ref<Image> image = Image::Load(ByteArray(std::span(png)));
  // Bytes in the order red, green, blue, alpha read back as ARGB. The third pixel lies outside the
  // picture and reads as 0.
  EXPECT_EQ(image->GetARGBPixels(0, 0, 3, 1), (Array<uint32_t>{0x04010203, 0xFF050607, 0}));
  const Ref<Image> photo = Image::Load(ReadTestFile("host/data/red.jpg"));
  EXPECT_EQ(photo->GetWidth(), 8);
  EXPECT_EQ(photo->GetHeight(), 4);
  // JPEG does not keep colours exactly, so the low four bits of each channel are ignored.
  EXPECT_EQ(photo->GetARGBPixel(7, 3) & 0xFFF0F0F0, 0xFFF00000);
  EXPECT_THROW(Image::Load(ByteArray{1, 2, 3}), IllegalFileException);
  EXPECT_THROW(Image::Load(u"gone.png"), IOException);
}

TEST_F(ImageTest, AChangeLeavesWhatWasDrawnAlready) {
  const Ref<Image> image = Image::CreateImage(1, 1);
  image->Clear(Graphics::RED);
  screen_.Paint([&](Graphics& g) {
    g.DrawImage(image, 0, 0);
    // The same image changes between draws of one paint, so the earlier draw must not pick up the
    // new pixel.
    image->SetARGBPixel(0, 0, Graphics::BLUE);
    g.DrawImage(image, 1, 0);
    image->SetARGBPixel(0, 0, 0x00FFFF00);  // opaque, whatever is written
    g.DrawImage(image, 2, 0);
    image->Dispose();
    // A disposed image may still be drawn and leaves its column empty.
    g.DrawImage(image, 3, 0);
  });
  EXPECT_EQ(screen_.Read(), "RBY.\n");
  EXPECT_EQ(image->GetWidth(), 0);
}

TEST_F(ImageTest, SmallPicturesShareATexture) {
  const Ref<Image> a = Image::CreateImage(10, 20), b = Image::CreateImage(200, 5);
  const Ref<Image> large = Image::CreateImage(300, 5);
  const Ref<Image> smooth = Image::CreateImage(10, 20, Image::Format::RGB24, Image::Filter::Linear);
  // Two small images with the same filter share. One 300 wide gets a texture of its own, and so
  // does a smooth one, which must not be sampled like the others.
  EXPECT_EQ(a->CheckUse().texture, b->CheckUse().texture);
  EXPECT_NE(a->CheckUse().texture, large->CheckUse().texture);
  EXPECT_NE(a->CheckUse().texture, smooth->CheckUse().texture);
}

}  // namespace
}  // namespace brothwick
