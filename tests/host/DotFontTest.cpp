/*
 * Draws small dot patterns and the half-width katakana at sizes from 12 to 79 pixels and measures
 * the coverage that comes back. Dots are read from a row's highest bit down, so 0x2000 is the
 * third dot from the left and 0xF800 the first five. A glyph holds just the inked part, and left
 * and top say where that part lies.
 */
#include <cmath>
#include <cstdio>
#include <fstream>
#include <gtest/gtest.h>

#include "host/DotFont.h"
#include "host/HalfWidthKana.h"

namespace brothwick::host {
namespace {

TEST(DotFontTest, StrokesAreWholeAndSharpAtAnySize) {
  const DotLetter cross{.width = 6, .rows = {0x2000, 0x2000, 0xF800, 0x2000, 0x2000}};
  for (int pixels = 12; pixels < 80; pixels++) {
    const Glyph glyph = DotFont::Draw(cross, {.pixels = pixels});
    std::vector<int> rows(glyph.height), columns(glyph.width);
    for (int y = 0; y < glyph.height; y++) {
      for (int x = 0; x < glyph.width; x++) {
        const uint8_t pixel = glyph.coverage.at(y * glyph.width + x);
        ASSERT_TRUE(pixel == 0 || pixel == 255) << pixels;
        rows[y] += pixel / 255;
        columns[x] += pixel / 255;
      }
    }
    // The bar and the stem must reach from edge to edge without a gap, which also shows that no
    // empty margin is kept around the ink.
    EXPECT_EQ(std::ranges::max(rows), glyph.width) << pixels;
    EXPECT_EQ(std::ranges::max(columns), glyph.height) << pixels;
    EXPECT_LT(rows[0], glyph.width / 2) << pixels;
  }
}

TEST(DotFontTest, BoldWidensOnlyWhatHasNoBoldCut) {
  const auto width = [](int stroke, Weight weight) {
    const DotLetter letter{.width = 6, .stroke = stroke, .rows = {0x2000, 0x2000}};
    return DotFont::Draw(letter, {.pixels = 36, .weight = weight}).width;
  };
  // At 36 pixels a dot is 36 / 12 = 3 wide. A stroke of one dot comes out one pixel wider, in bold
  // two, while a letter with stroke 2 counts as bold already and keeps the bare 3.
  EXPECT_EQ(width(1, Weight::Plain), 4);
  EXPECT_EQ(width(1, Weight::Bold), 5);
  EXPECT_EQ(width(2, Weight::Bold), 3);
}

TEST(DotFontTest, StrokesThatADotPartsNeverTouch) {
  // The twelve dots are 1010 1010 1010, six strokes with one blank dot between neighbours.
  const DotLetter comb{.width = 12, .rows = {0xAAA0}};
  for (const Weight weight : {Weight::Plain, Weight::Bold}) {
    for (int pixels = 12; pixels < 80; pixels++) {
      const Glyph glyph = DotFont::Draw(comb, {.pixels = pixels, .weight = weight});
      int strokes = 0;
      for (int x = 0; x < glyph.width; x++) {
        // A stroke is counted at its left edge, where a covered pixel has none before it.
        if (glyph.coverage[x] && (x == 0 || !glyph.coverage[x - 1])) strokes++;
      }
      EXPECT_EQ(strokes, 6) << pixels;
    }
  }
}

TEST(DotFontTest, HalfWidthKatakanaKeepADotFreeBetweenThem) {
  for (const Weight weight : {Weight::Plain, Weight::Bold}) {
    for (int pixels = 12; pixels < 80; pixels++) {
      // Rounded down to whole pixels: 1 for sizes 12 to 23, 6 for 72 to 79.
      const int dot = pixels / 12;
      for (char32_t character = U'ｦ'; character <= U'ﾝ'; character++) {
        const DotLetter& letter = *FindHalfWidthKana(character);
        const Glyph glyph = DotFont::Draw(letter, {.pixels = pixels, .weight = weight});
        const auto next = static_cast<int>(std::lround(DotFont::GetAdvance(letter) * pixels));
        EXPECT_GE(glyph.left, 0) << pixels;
        EXPECT_LE(glyph.left + glyph.width + dot, next) << pixels << " " << character - U'ｦ';
      }
    }
  }
}

TEST(DotFontTest, OutlinesGrowOnEverySide) {
  const DotLetter dash{.width = 6, .rows = {0, 0, 0xF800}};
  const Glyph plain = DotFont::Draw(dash, {.pixels = 36});
  const Glyph outlined = DotFont::Draw(dash, {.pixels = 36, .outline = 3});
  EXPECT_EQ(outlined.left, plain.left - 3);
  EXPECT_EQ(outlined.top, plain.top - 3);
  EXPECT_EQ(outlined.width, plain.width + 6);
  EXPECT_EQ(outlined.height, plain.height + 6);
}

TEST(DotFontTest, DoesWithoutFilesAndWithBrokenOnes) {
  EXPECT_FALSE(DotFont("default", {}).Find(U'a', Weight::Plain));

  const std::string broken = testing::TempDir() + "broken-font.pcf.gz";
  // The unnamed stream closes at the semicolon, so the text is in the file before the font looks
  // for it.
  std::ofstream(broken) << "no font at all";
  EXPECT_FALSE(DotFont("default", {{"mplus_h12r.pcf.gz", broken}}).Find(U'a', Weight::Plain));
  std::remove(broken.c_str());
}

}  // namespace
}  // namespace brothwick::host
