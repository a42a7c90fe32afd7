/*
 * Tests the drawing language from source text to pixels, and the messages for wrong source. Draw
 * puts a fixed palette in front of the source, lets Sketchbook parse it and Painter draw "it", and
 * turns the picture into rows of letters. The expected values can therefore be read as small
 * images. Most cases build on kDress, a map two pixels wide whose colours come from the role
 * cloth.
 */
#include <gtest/gtest.h>
#include <sstream>

#include "tools/draw/Painter.h"
#include "tools/draw/Sketchbook.h"

namespace brothwick::draw {
namespace {

const std::string kPalette =
    "ramp ink #000000\n"
    "ramp red #110000 #220000 #330000\n"
    "ramp blue #000011 #000022 #000033\n";

// What the source draws as "it", each colour as its last two differing digits: a row a line.
std::string Draw(const std::string& source) {
  Sketchbook book;
  std::istringstream text(kPalette + source);
  book.Read("test.art", text);
  const Picture picture = Painter(book).Draw("it", Scope(book.Colours()), Line("test.art", 0, ""));
  // Red gives 1 to 3, blue a to c, ink k and a clear pixel a dot. Another colour makes at() throw
  // and fails the test.
  const std::map<Colour, char> letters{{kClear, '.'},     {0xFF000000, 'k'}, {0xFF110000, '1'},
                                       {0xFF220000, '2'}, {0xFF330000, '3'}, {0xFF000011, 'a'},
                                       {0xFF000022, 'b'}, {0xFF000033, 'c'}};
  std::string rows;
  // Rows start at the picture's own top left corner, so the text shows the shape but not where it
  // lies.
  const Rect& bounds = picture.Bounds();
  for (int y = bounds.Top(); y < bounds.Bottom(); y++) {
    for (int x = bounds.Left(); x < bounds.Right(); x++) rows += letters.at(picture.At({x, y}));
    rows += '\n';
  }
  return rows;
}

// The left pixel takes the first step of cloth, the right one the second: with red they read 12,
// with red+1 they read 23.
const std::string kDress = "@dress d cloth1 c cloth2\ndc\n\n";

TEST(Sketchbook, RecipesColourTheRolesOfMaps) {
  const struct {
    const char* what;
    std::string source;
    const char* expected;
  } kCases[] = {
      {"a ramp", "it: dress cloth=red", "12\n"},
      {"moved along", "it: dress cloth=red+1", "23\n"},
      {"below the ramp lies ink", "it: dress cloth=red-1", "k1\n"},
      {"a single colour", "it: dress cloth=blue3", "cc\n"},
      {"the caller decides", "it: guest cloth=blue\nguest cloth=red\n  dress", "ab\n"},
      {"a default for the silent", "it: guest\nguest cloth=red\n  dress", "12\n"},
      {"a role of the caller", "it hair=red\n  dress cloth=hair+1", "23\n"},
      {"a ramp mixed from others", "ramp odd blue3 red1\nit: dress cloth=odd", "c1\n"},
      {"a word in a name", "it: guest what=dress\nguest: {what} cloth=red", "12\n"},
  };
  // A value given by the caller wins over the one in a recipe's own heading, which only fills in
  // for a role left unset.
  for (const auto& c : kCases) EXPECT_EQ(Draw(kDress + c.source), c.expected) << c.what;
}

TEST(Sketchbook, StepsPlaceDrawings) {
  const struct {
    const char* what;
    std::string steps;
    const char* expected;
  } kCases[] = {
      {"over and behind", "  dress\n  dress at 1,0 behind cloth=blue", "12b\n"},
      {"inside", "  dress\n  dress at 1,0 inside cloth=blue", "1a\n"},
      {"cut away", "  dress\n  dress at 1,0 cut", "1.\n"},
      {"what differs", "  dress\n  fill red2 1,0 2x1 compared", "1\n"},
      {"mirrored about the origin", "  dress mirrored\n  dress cloth=blue", "2ab\n"},
      {"its middle over the place", "  plank centred\n  dress cloth=blue", "12ab\n"},
      {"a row of them", "  dress times 3 by 2,0", "121212\n"},
      {"on the left wall", "  plank left-wall 0,2", "12..\n..12\n"},
      {"on the right wall, turned from the light", "  plank right-wall 2,4 shaded", "..11\n11..\n"},
      {"snow in winter only", "  dress\n  snow 1", "12\n"},
      {"without a row", "  dress\n  dress at 0,1 cloth=blue\n  shorten 1 1", "12\n"},
      {"outlined", "  dress\n  outline", ".kk.\nk12k\n.kk.\n"},
  };
  // Later steps work on what the earlier ones left. Mirroring turns x into -x, so column 0 stays
  // and the 2 moves to -1; the blue dress then covers the 1, which gives 2ab. The plank is four
  // wide, so centred it begins at -2 and blue covers its right half. On the walls every two
  // columns shift by one row, down on the left wall and up on the right.
  for (const auto& c : kCases) {
    EXPECT_EQ(Draw(kDress + "plank: dress times 2 by 2,0\nit cloth=red\n" + c.steps), c.expected)
        << c.what;
  }
}

TEST(Sketchbook, MistakesAreReportedWithTheirPlace) {
  const struct {
    std::string source;
    const char* message;
  } kCases[] = {
      {"@it r red1\nrr\nrrr\n", "test.art:6: this row has 3 pixels, the first 2"},
      {"@it r red1\nrx\n", "test.art:5: the letter 'x' has no colour"},
      {"@it r rad1\nr\n", "test.art:4:1: there is no colour 'rad'"},
      {"it: bowl", "test.art:4:5: there is no drawing 'bowl'"},
      {"it\n  outline ink twice", "test.art:5:15: 'twice' means nothing here"},
      {"layout it cell 1x1\n  all\nit.all: fill red1 0,0 2x1",
       "test.art:4:8: 'all' is larger than its cell: it has a pixel at 1,0"},
      {"it: fill red1 0,0 1x1\n@it r red1\nr\n", "test.art:5:7: 'it' exists already"},
  };
  for (const auto& c : kCases) {
    try {
      Draw(c.source);
      ADD_FAILURE() << "accepted: " << c.source;
    } catch (const SourceError& error) {
      // The whole message is compared, so its wording and place are fixed here too; a column is
      // named only where a single word is to blame.
      EXPECT_STREQ(error.what(), c.message);
    }
  }
}

}  // namespace
}  // namespace brothwick::draw
