/*
 * Feeds sheet texts through MakeSheet and checks the result from three sides: the exact bytes, the
 * sprites that Seb reads back from them, and the messages for texts that are refused. The tests
 * share nothing but Make, so each stands alone.
 */
#include <gtest/gtest.h>
#include <sstream>

#include "framework/io/Seb.h"
#include "tools/draw/Line.h"
#include "tools/pack/Sheet.h"

namespace brothwick::pack {
namespace {

// The name is used for the messages only in what these tests see: it comes back as the prefix
// before the line number, while the text itself comes from the stream.
ByteArray Make(const std::string& source) {
  std::istringstream text(source);
  return MakeSheet("walk.sheet", text);
}

TEST(SheetTest, KeepsTheFormOfTheFile) {
  // The two records differ just where the text does. A negative place keeps its sign in two bytes,
  // high byte first: -4 becomes 0xFF, 0xFC.
  EXPECT_EQ(Make("frames 11\n"
                 "layer\n"
                 "0 picture 0 at 0,0 from 0,0 size 16x16\n"
                 "10 picture 0 at 100,-4 from 0,0 size 16x16\n"),
            (ByteArray{0xFF, 0,  1, 0, 11, 0,   2,                                           //
                       0,    0,  0, 0, 0,  0,   0,    0,    0, 0, 0, 0, 0, 0, 16, 0, 16, 0,  //
                       0,    10, 0, 0, 0,  100, 0xFF, 0xFC, 0, 0, 0, 0, 0, 0, 16, 0, 16, 0}));
}

TEST(SheetTest, EverythingThatATextSaysReachesTheGame) {
  // Both forms of the file must give the same sprites. Numbers such as 300, 260 and -200 don't fit
  // into one byte, so a field that is cut short shows up here.
  for (const bool old : {false, true}) {
    const Seb sheet(Make(std::string(old ? "version 0\n" : "") +
                         "frames 2\n"
                         "layer\n"
                         "0 picture 300 at -200,5 from 260,2 size 3x4 mirror sideways\n"
                         "layer ; a comment\n"
                         "0 mark -99 at 12,40\n"
                         "1 rectangle at 1,2 size 3x4 blend add colour 80102030\n"));
    EXPECT_EQ(sheet.GetMaxFrame(), 2);
    EXPECT_EQ(sheet.GetSprite(0, 0), (Sprite{.texId = 300,
                                             .u = 260,
                                             .v = 2,
                                             .width = 3,
                                             .height = 4,
                                             .x = -200,
                                             .y = 5,
                                             .mirroredX = true}));
    // The frame comes first and the layer second: this is frame 0 of the layer that holds the
    // mark.
    EXPECT_EQ(sheet.GetSprite(0, 1)->texId, -99);
    EXPECT_EQ(sheet.GetSprite(1, 1), (Sprite{.texId = TEXID_FRECT,
                                             .width = 3,
                                             .height = 4,
                                             .x = 1,
                                             .y = 2,
                                             .blend = SpriteBlend::Add,
                                             .color = 0x80102030}));
  }
}

TEST(SheetTest, SaysWhereATextIsWrong) {
  // Lines and columns count from 1. In the last case 17 is the column of the 3 after 'from', not
  // of the word; a text that lacks its frames has no column.
  const std::pair<const char*, const char*> cases[] = {
      {"layer\n", "walk.sheet:1: the number of frames is missing"},
      {"frames 2\nlayer\n2 picture 0\n", "walk.sheet:3:1: a number from 0 to 1 is expected"},
      {"frames 2\nlayer\n1 picture 0\n1 picture 0\n",
       "walk.sheet:4:11: the frames of a layer must ascend"},
      {"frames 2\nlayer\n0 pictur 0\n",
       "walk.sheet:3:3: picture, mark, rectangle, outline or line is expected"},
      {"frames 2\nlayer\n0 mark -99 from 3,0\n",
       "walk.sheet:3:17: only a sheet of version 0 keeps the 'from' of a mark or shape"},
  };
  for (const auto& [source, message] : cases) {
    try {
      Make(source);
      ADD_FAILURE() << "accepted: " << source;
    } catch (const draw::SourceError& error) {
      EXPECT_STREQ(error.what(), message);
    }
  }
}

}  // namespace
}  // namespace brothwick::pack
