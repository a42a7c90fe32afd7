/*
 * Draws one small picture in many ways onto a screen of a few pixels and compares the screen,
 * written as letters, with the expected rows. The picture has a different colour in each pixel and
 * one transparent corner, so a wrong flip, offset or cut shows up as a wrong letter. Two further
 * cases cover extreme sizes and pictures with more pixels than units.
 */
#include <gtest/gtest.h>

#include "framework/render/Image.h"
#include "tests/framework/render/SmallScreen.h"

namespace brothwick {
namespace {

// Red, green and blue above, yellow and white below.
Ref<Image> MakePicture() {
  const Ref<Image> image = Image::CreateImage(3, 2, Image::Format::ARGB32);
  // Braces do not allow an int to narrow silently to uint32_t, hence the cast.
  const auto color = [](int argb) { return static_cast<uint32_t>(argb); };
  image->SetARGBPixels(0, 0, 3, 2,
                       {color(Graphics::RED), color(Graphics::LIME), color(Graphics::BLUE),
                        color(Graphics::YELLOW), color(Graphics::WHITE), 0});
  return image;
}

// One way of drawing and the screen it must leave: a letter for each pixel's colour, a dot where
// nothing was drawn, and a line break after each row.
struct Drawing {
  const char* name;
  std::function<void(Graphics&, const Ref<Image>&)> draw;
  const char* expected;
};

const Drawing kDrawings[] = {
    {"the whole picture", [](Graphics& g, const Ref<Image>& i) { g.DrawImage(i, 1, 1); },
     "........\n"
     ".RGB....\n"
     ".YW.....\n"
     "........\n"},
    {"a part of it", [](Graphics& g, const Ref<Image>& i) { g.DrawImage(i, 1, 1, 1, 0, 1, 2); },
     "........\n"
     ".G......\n"
     ".W......\n"
     "........\n"},
    {"enlarged",
     [](Graphics& g, const Ref<Image>& i) { g.DrawScaledImage(i, 0, 0, 6, 4, 0, 0, 3, 2); },
     "RRGGBB..\n"
     "RRGGBB..\n"
     "YYWW....\n"
     "YYWW....\n"},
    {"mirrored to the side",
     [](Graphics& g, const Ref<Image>& i) {
       // The picture is mirrored within its own box, so it still begins at column 1 and the
       // transparent corner moves to the left.
       g.SetFlipMode(Graphics::FLIP_HORIZONTAL);
       g.DrawImage(i, 1, 1);
     },
     "........\n"
     ".BGR....\n"
     "..WY....\n"
     "........\n"},
    {"upside down",
     [](Graphics& g, const Ref<Image>& i) {
       g.SetFlipMode(Graphics::FLIP_VERTICAL);
       g.DrawImage(i, 1, 1);
     },
     "........\n"
     ".YW.....\n"
     ".RGB....\n"
     "........\n"},
    {"half a turn",
     [](Graphics& g, const Ref<Image>& i) {
       g.SetFlipMode(Graphics::FLIP_ROTATE);
       g.DrawImage(i, 1, 1);
     },
     "........\n"
     "..WY....\n"
     ".BGR....\n"
     "........\n"},
    {"a quarter turn to the left, of a square",
     [](Graphics& g, const Ref<Image>& i) {
       // Whatever the constant's name suggests, the turn goes left: the right column, G over W,
       // becomes the upper row.
       g.SetFlipMode(Graphics::FLIP_ROTATE_RIGHT);
       g.DrawImage(i, 1, 1, 0, 0, 2, 2);
     },
     "........\n"
     ".GW.....\n"
     ".RY.....\n"
     "........\n"},
    {"mirrored in its place also within a common matrix",
     [](Graphics& g, const Ref<Image>& i) {
       g.PushMatrix(Matrix::Translate(1, 0));
       int x = 1, y = 1;
       g.BeginLocalCoordination(x, y);
       g.SetFlipMode(Graphics::FLIP_HORIZONTAL);
       // Column 4 is the 2 given here, 1 from the common position and 1 from the matrix. The
       // mirroring stays inside the picture's box and does not turn the matrix round.
       g.DrawImage(i, 2, 0);
     },
     "........\n"
     "....BGR.\n"
     ".....WY.\n"
     "........\n"},
    {"cut on one axis, from the other end when mirrored",
     [](Graphics& g, const Ref<Image>& i) {
       constexpr float kFree = std::numeric_limits<float>::quiet_NaN();
       EXPECT_FALSE(g.GetImageClip());
       // NaN leaves an axis uncut, so only the width is held to two columns.
       g.SetImageClip(0, kFree, 2, kFree);
       EXPECT_TRUE(g.GetImageClip());
       g.DrawImage(i, 0, 0);
       g.SetFlipMode(Graphics::FLIP_HORIZONTAL);
       // The cut is made on the mirrored picture, BGR, so its first two columns are B and G and
       // the red one is lost.
       g.DrawImage(i, 0, 2);
     },
     "RG......\n"
     "YW......\n"
     "BG......\n"
     ".W......\n"},
    {"grown on every side",
     [](Graphics& g, const Ref<Image>& i) {
       // The value is the growth of both sides together: 1 + 2 = 3 pixels, starting one pixel
       // further up and left.
       Graphics::SetImageExpand(2);
       g.DrawImage(i, 1, 1, 0, 0, 1, 1);
       // The growth is static and outlives this drawing, so it has to be put back or the pictures
       // drawn next would grow too.
       Graphics::SetImageExpand(0.2f);
     },
     "RRR.....\n"
     "RRR.....\n"
     "RRR.....\n"
     "........\n"},
    {"nothing that lies outside the picture",
     [](Graphics& g, const Ref<Image>& i) {
       // Column 3 is the first one past the picture's right edge.
       g.DrawImage(i, 0, 0, 3, 0, 2, 2);
       g.DrawImage(nullptr, 0, 0);
     },
     "........\n"
     "........\n"
     "........\n"
     "........\n"},
};

TEST(GraphicsImagesTest, ShowExactlyTheirPixels) {
  SmallScreen screen(8, 4);
  const Ref<Image> image = MakePicture();
  for (const Drawing& drawing : kDrawings) {
    screen.Paint([&](Graphics& g) { drawing.draw(g, image); });
    EXPECT_EQ(screen.Read(), drawing.expected) << drawing.name;
  }
}

TEST(GraphicsImagesTest, PicturesOfAbsurdSizeAreNothing) {
  SmallScreen screen(8, 4);
  // Over a million pixels wide. Neither this picture nor the empty one may stop the rectangle
  // drawn after them.
  const Ref<Image> endless = Image::CreateImage(1 << 20, 1);
  screen.Paint([&](Graphics& g) {
    g.DrawImage(endless, 0, 0);
    g.DrawImage(Image::CreateImage(0, 0), 0, 0);
    g.SetColor(Graphics::WHITE);
    g.FillRect(1, 1, 1, 1);
  });
  EXPECT_EQ(screen.Read(), "........\n.W......\n........\n........\n");
}

TEST(GraphicsImagesTest, PicturesInAnotherResolutionKeepTheirSize) {
  SmallScreen screen(8, 4);
  const Ref<Image> fine = Image::CreateImage(4, 4, Image::Format::ARGB32);
  fine->Clear(0, 0, 2, 4, Graphics::RED);
  fine->Clear(2, 0, 2, 4, Graphics::BLUE);
  // Four pixels now stand for two units each way, so each colour, two pixels wide, fills one
  // column of the screen.
  fine->SetStandardResolution(2, 2);
  screen.Paint([&](Graphics& g) { g.DrawImage(fine, 0, 0); });
  EXPECT_EQ(screen.Read(), "RB......\nRB......\n........\n........\n");
}

}  // namespace
}  // namespace brothwick
