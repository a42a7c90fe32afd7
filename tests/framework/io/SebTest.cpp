/*
 * Turns a few lines of sheet text into a packed sheet, loads it as a Seb and compares what single
 * frames show. Keys name the frames at which a layer's figure is fixed, and the frames between are
 * worked out from the two neighbours. Reversal and bounding boxes are checked on the same kind of
 * sheet.
 */
#include <gtest/gtest.h>
#include <sstream>

#include "framework/io/Seb.h"
#include "tools/pack/Sheet.h"

namespace brothwick {
namespace {

// The header opens a first layer, so the keys passed in begin there and may open further layers
// with "layer" themselves.
ByteArray Make(const std::string& keys) {
  std::istringstream text("frames 12\nlayer\n" + keys);
  return pack::MakeSheet("test.sheet", text);
}

int PlaceAt(const Seb& sheet, int frame) { return sheet.GetSprite(frame, 0)->x; }

TEST(SebTest, GlidesBetweenKeysAndEndsWithTheLast) {
  const Seb sheet(
      Make("1 picture 0 at 0,0 from 8,8 size 4x4\n"
           "4 picture 1 at 10,0 from 0,0 size 8x8\n"
           "11 picture 1 at -100,0 size 8x8\n"));
  EXPECT_FALSE(sheet.GetSprite(0, 0));
  // Place 0 at frame 1 and 10 at frame 4 make 10 / 3, cut to 3, one frame on.
  EXPECT_EQ(sheet.GetSprite(2, 0),
            (Sprite{.texId = 0, .u = 8, .v = 8, .width = 4, .height = 4, .x = 3}));
  EXPECT_EQ(PlaceAt(sheet, 3), 6);
  EXPECT_EQ(PlaceAt(sheet, 4), 10);
  // The exact place is 10 - 110 / 7, about -5.7.
  EXPECT_EQ(PlaceAt(sheet, 5), -5);  // both divisions cut toward zero
  EXPECT_FALSE(sheet.GetSprite(12, 0));
}

TEST(SebTest, ShapesGrowAsTheyGlide) {
  const Seb sheet(Make("0 rectangle size 10x0\n10 rectangle size 20x100\n"));
  EXPECT_EQ(sheet.GetSprite(5, 0), (Sprite{.texId = TEXID_FRECT, .width = 15, .height = 50}));
}

TEST(SebTest, AtFullStrengthNothingIsMixed) {
  const Seb sheet(Make("0 line blend alpha colour 80102030\n1 line blend alpha colour FF102030\n"));
  EXPECT_EQ(sheet.GetSprite(0, 0)->blend, SpriteBlend::Alpha);
  EXPECT_EQ(sheet.GetSprite(1, 0)->blend, SpriteBlend::None);
}

TEST(SebTest, MirrorsAboutItsOrigin) {
  Seb sheet(Make("0 picture 0 at 10,2 size 7x4 mirror down\n"));
  sheet.Reverse(true, true);
  EXPECT_TRUE(sheet.IsFlipVertical());
  // Sideways the new place is 1 - 10 - 7 = -16, downwards -2 - 4 = -6. The key's own mirroring and
  // the reversal cancel, so only mirroredX stays set.
  EXPECT_EQ(sheet.GetSprite(0, 0),
            (Sprite{.texId = 0, .width = 7, .height = 4, .x = -16, .y = -6, .mirroredX = true}));
  EXPECT_EQ(sheet.GetBoundingRect(0), (Rect{-16, -6, 7, 4}));
}

TEST(SebTest, MeasuresMarksButNotWhatShowsNothing) {
  const Seb sheet(
      Make("0 picture 0 at -5,-6 size 10x10\n"
           "layer\n0 mark -99 at 20,0\n"
           "layer\n0 mark -1 at 50,50\n1 mark -1 at 50,50\n"));
  // The picture reaches from -5 to 5 and the mark at 20 stretches that to 25 units, while mark -1
  // adds nothing.
  EXPECT_EQ(sheet.GetBoundingRect(0), (Rect{-5, -6, 25, 10}));
  EXPECT_EQ(sheet.GetBoundingRect(1), Rect());
  EXPECT_EQ(sheet.GetBoundingRect(), (Rect{-5, -6, 25, 10}));
}

TEST(SebTest, AnEmptyPlaceIsAFilmWithoutPictures) {
  Seb sheet;
  sheet.Frame();
  EXPECT_EQ(sheet.GetCurFrame(), 0);
  EXPECT_EQ(sheet.GetMaxFrame(), 1);
  EXPECT_EQ(sheet.GetBoundingRect(7), Rect());
}

}  // namespace
}  // namespace brothwick
