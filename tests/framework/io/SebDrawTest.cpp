/*
 * Draws sheets made from text onto a screen of 6 by 3 and compares the result as letters, one for
 * each pixel. Draw puts the sheet and its picture at index 0 of a ResourceManager and paints one
 * frame. Positions in a layer count from the place of drawing, 2, 1.
 */
#include <gtest/gtest.h>
#include <sstream>

#include "framework/io/ResourceManager.h"
#include "framework/render/Image.h"
#include "framework/render/Matrix.h"
#include "tests/framework/render/SmallScreen.h"
#include "tools/pack/Sheet.h"

namespace brothwick {
namespace {

class SebDrawTest : public testing::Test {
 protected:
  // Draws a frame of a sheet with one picture, red beside blue, at 2, 1.
  std::string Draw(const std::string& layers, int frame = 0, const Matrix& matrix = {}) {
    std::istringstream text("frames 2\n" + layers);
    ResourceManager pack;
    pack.seb = {MakeRef<Seb>(pack::MakeSheet("test.sheet", text))};
    pack.img = {Image::CreateImage(2, 1)};
    pack.img[0]->SetARGBPixels(0, 0, 2, 1, {0xFFFF0000, 0xFF0000FF});
    screen_.Paint([&](Graphics& g) {
      if (!matrix.IsIdentity()) g.PushMatrix(matrix);
      pack.DrawSeb(g, 2, 1, 0, frame);
      if (!matrix.IsIdentity()) g.PopMatrix();
      // Must neither fail nor leave a trace in the expected pixels.
      pack.DrawSeb(g, 0, 0, 7);  // an empty place
    });
    return screen_.Read();
  }

  SmallScreen screen_{6, 3};
};

TEST_F(SebDrawTest, DrawsItsLayersInOrder) {
  // The rectangle starts at 2 - 1, 1 - 1 and lies below the picture; the mark paints nothing.
  EXPECT_EQ(Draw("layer\n0 rectangle at -1,-1 size 4x3 colour FF00FF00\n"
                 "layer\n0 picture 0 size 2x1\n"
                 "layer\n0 mark -99 size 6x3\n"),
            ".GGGG.\n"
            ".GRBG.\n"
            ".GGGG.\n");
}

TEST_F(SebDrawTest, TurnsOverAndMixes) {
  // Mirrored, blue comes before red. Adding green gives cyan, shown as ?, and yellow.
  EXPECT_EQ(Draw("layer\n0 picture 0 at 1,0 size 2x1 mirror sideways\n"
                 "layer\n0 rectangle size 4x1 colour FF00FF00 blend add\n"),
            "......\n"
            "..G?YG\n"
            "......\n");
}

TEST_F(SebDrawTest, FramesGoRound) {
  const std::string layers = "layer\n0 picture 0 size 1x1\n1 picture 0 from 1,0 size 1x1\n";
  // With two frames, 2 counts as 0 and 3 as 1.
  EXPECT_EQ(Draw(layers, 2), Draw(layers, 0));
  EXPECT_EQ(Draw(layers, 3), "......\n..B...\n......\n");
}

}  // namespace
}  // namespace brothwick
