/*
 * Overwrites colours in two small GIF files, one with colours for all pictures and one with
 * colours for its picture alone, and expects the same result.
 */
#include <gtest/gtest.h>

#include "kit/framework/GifPalette.h"

namespace brothwick {
namespace {

// Colours for all pictures, or an extension and colours for the first alone.
const ByteArray kGif{'G', 'I', 'F', '8', '9', 'a', 4, 1, 3, 0, 0x80, 0, 0, 1, 2, 3, 4, 5, 6};
const ByteArray kLaterColors{'G', 'I',  'F', '8', '9',  'a', 4, 0, 3,   0, 0, 0, 0,
                             '!', 0xF9, 2,   1,   2,    1,   3, 0, ',', 0, 0, 0, 0,
                             4,   0,    3,   0,   0x80, 1,   2, 3, 4,   5, 6};

TEST(GifPalette, ReplacesTheColorsThatBothHave) {
  // Each file is taken by value, because the palette is overwritten in place.
  for (ByteArray file : {kGif, kLaterColors}) {
    // Both files end with their colours, two of three bytes each.
    const int colors = file.Length() - 6;
    GifPalette::OverwritePaletteData(file, {7, 8, 9});
    EXPECT_EQ(ByteArray(file.Span(colors, 6)), (ByteArray{7, 8, 9, 4, 5, 6}));
    // Colour 0 keeps 7, 8, 9 from the call before and colour 1 becomes 1, 1, 1. The third colour
    // given has no counterpart in the file and is dropped.
    GifPalette::OverwritePaletteData(file, {0, 0, 0, 1, 1, 1, 2, 2, 2}, 1, 1);
    EXPECT_EQ(ByteArray(file.Span(colors, 6)), (ByteArray{7, 8, 9, 1, 1, 1}));
  }
}

}  // namespace
}  // namespace brothwick
