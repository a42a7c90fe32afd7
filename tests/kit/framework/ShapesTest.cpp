/*
 * Draws shapes on a screen of 8 by 6 pixels and compares every pixel as a letter. Each case starts
 * with white as the colour, so W marks what a shape covers, a dot what is left black, and other
 * letters come from pictures. Angles are degrees that begin at the right and go upwards; a
 * negative sweep goes the other way.
 */
#include "framework/app/Canvas.h"
#include "framework/render/Image.h"
#include "kit/framework/Shapes.h"
#include "tests/framework/render/SmallScreen.h"

namespace brothwick {
namespace {

// Red, green and blue above, yellow and white below.
Ref<Image> MakePicture() {
  Ref<Image> image = Image::CreateImage(3, 2, Image::Format::ARGB32);
  // The sixth pixel is transparent, which shows up as a dot in the repeated picture.
  const int colors[] = {Graphics::RED,    Graphics::LIME,  Graphics::BLUE,
                        Graphics::YELLOW, Graphics::WHITE, 0};
  for (int i = 0; i < 6; i++) image->SetARGBPixel(i % 3, i / 3, colors[i]);
  return image;
}

TEST(Shapes, CoverExactlyTheirPixels) {
  SmallScreen screen(8, 6);
  const Ref<Image> picture = MakePicture();
  const Ref<Image> square = Image::CreateImage(6, 6);
  square->Clear(Graphics::RED);

  const struct {
    const char* name;
    std::function<void(Graphics&)> draw;
    const char* expected;
  } cases[] = {
      {"a triangle", [](Graphics& g) { Shapes::FillTriangle(g, 0, 0, 6.5f, 0, 0, 6.5f); },
       "WWWWWW..\n"
       "WWWWW...\n"
       "WWWW....\n"
       "WWW.....\n"
       "WW......\n"
       "W.......\n"},
      {"a quarter of a disc, from the right upwards",
       [](Graphics& g) { Shapes::FillArc(g, -6, 0, 12, 12, 0, 90); },
       "WW......\n"
       "WWWW....\n"
       "WWWWW...\n"
       "WWWWW...\n"
       "WWWWWW..\n"
       "WWWWWW..\n"},
      {"half a ring, from the top to the left",
       [](Graphics& g) { Shapes::DrawArc(g, 1, 0, 6, 6, 90, 180, 1); },
       "..WW....\n"
       ".WW.....\n"
       ".W......\n"
       ".W......\n"
       ".WW.....\n"
       "..WW....\n"},
      {"the other half, backwards", [](Graphics& g) { Shapes::DrawArc2(g, 1, 0, 7, 7, 90, -180); },
       "....WW..\n"
       ".....WW.\n"
       "......W.\n"
       "......W.\n"
       ".....WW.\n"
       "....WW..\n"},
      {"round corners", [](Graphics& g) { Shapes::FillRoundRect(g, 0, 0, 8, 6, 2); },
       ".WWWWWW.\n"
       "WWWWWWWW\n"
       "WWWWWWWW\n"
       "WWWWWWWW\n"
       "WWWWWWWW\n"
       ".WWWWWW.\n"},
      {"rectangles by their edges, and one taken back",
       [](Graphics& g) {
         // ClearRect paints in the canvas's background colour, so that has to be set first.
         Canvas::GetInstance().SetBackColor(Graphics::BLACK);
         // The Point variants take the right and lower edges, which are themselves left out: 1 to
         // 8 fills columns 1 to 7. ClearRect takes width and height instead.
         Shapes::FillRectPoint(g, 1, 0, 8, 3);
         Shapes::ClearRect(g, 2, 1, 3, 1);
         Shapes::DrawRectPoint(g, 0, 3, 4, 6);
       },
       ".WWWWWWW\n"
       ".W...WWW\n"
       ".WWWWWWW\n"
       "WWWW....\n"
       "W..W....\n"
       "WWWW....\n"},
      {"a quarter of a picture", [&](Graphics& g) { Shapes::DrawImageArc(g, square, 1, 0, 0, 90); },
       "....RRR.\n"
       "....RRR.\n"
       "....RRR.\n"
       "........\n"
       "........\n"
       "........\n"},
      {"all the rest of it",
       [&](Graphics& g) {
         // Going backwards by 270 covers the three quarters that the case before left out, so
         // together they give the whole square.
         Shapes::DrawImageArc(g, square, 1, 0, {0, 0, 6, 6}, 0, -270);
       },
       ".RRR....\n"
       ".RRR....\n"
       ".RRR....\n"
       ".RRRRRR.\n"
       ".RRRRRR.\n"
       ".RRRRRR.\n"},
      {"a picture again and again",
       [&](Graphics& g) {
         // The rectangle is a part of the endless pattern, drawn at 0, 0. Column x shows column (1
         // + x) % 3 of the picture, so the row begins with green, and the third row repeats the
         // first.
         Shapes::DrawImageRepeat(g, picture, 0, 0, {1, 0, 7, 3});
       },
       "GBRGBRG.\n"
       "W.YW.YW.\n"
       "GBRGBRG.\n"
       "........\n"
       "........\n"
       "........\n"},
      {"no picture",
       [](Graphics& g) {
         // A missing picture draws nothing and must not fail.
         Shapes::DrawImageArc(g, nullptr, 0, 0, 0, 360);
         Shapes::DrawImageRepeat(g, nullptr, 0, 0, {0, 0, 8, 8});
       },
       "........\n"
       "........\n"
       "........\n"
       "........\n"
       "........\n"
       "........\n"},
  };
  for (const auto& c : cases) {
    screen.Paint([&](Graphics& g) {
      g.SetColor(Graphics::WHITE);
      c.draw(g);
    });
    EXPECT_EQ(screen.Read(), c.expected) << c.name;
  }
}

}  // namespace
}  // namespace brothwick
