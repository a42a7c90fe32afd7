/*
 * Draws small packs from sketch source into a temporary folder and reads back what the game would
 * load: sheets, the inf lists, area files and PNG pages. Draw parses the source into a Sketchbook
 * and lets PackFolder write; Read and Bytes then fetch single files. Several draws in one test go
 * to the same folder, which also shows what a later draw removes. Sheets are compared as text,
 * pages through decoded pixels.
 */
#include <fstream>
#include <gtest/gtest.h>
#include <sstream>

#include "host/Picture.h"
#include "tools/draw/PackFolder.h"

namespace brothwick::draw {
namespace {

// Draws the one pack of a source into a folder that vanishes with the test.
class PackFolderTest : public testing::Test {
 protected:
  void Draw(const std::string& pack, const std::string& source) {
    Sketchbook book;
    std::istringstream text("ramp ink #000000\nramp red #ff0000 #ff8080\n" + source);
    book.Read("test.art", text);
    PackFolder(book, pack, folder_).Draw();
  }

  // A file that does not exist reads as an empty string, so a comparison fails instead of
  // throwing.
  std::string Read(const std::string& name) const {
    std::ifstream file(folder_ / name, std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
  }

  std::vector<uint8_t> Bytes(const std::string& name) const {
    const std::string text = Read(name);
    return {text.begin(), text.end()};
  }

  // The folder's name depends only on the process, so without this the next test in the same run
  // would find the files of this one.
  ~PackFolderTest() override { std::filesystem::remove_all(folder_); }

  const std::filesystem::path folder_ =
      std::filesystem::temp_directory_path() / ("art" + std::to_string(getpid()));
};

TEST_F(PackFolderTest, SheetsNameTheirCutOuts) {
  Draw("com",
       "dot: fill red1 -1,-2 3x2\n"
       "bar: fill red2 0,0 1x5\n"
       "pack com\n"
       "sheet 4 film\n"
       "  dot for 3\n"
       "  dot at 10,0 + bar\n"
       "  dot at 10,0 mirrored + mark -99 at 1,2\n"
       "sheet 7 back: mirrored film\n");
  // The dot is held for frames 0 to 2 and written at the first and last of them. Moved by 10, its
  // left edge at -1 comes to 9, mirrored or not. On the page it starts at 2 because the bar is one
  // pixel wide and a gap of one follows.
  EXPECT_EQ(Read("film.sheet"),
            "frames 5\n"
            "layer\n"
            "0 picture 0 at -1,-2 from 2,0 size 3x2\n"
            "2 picture 0 at -1,-2 from 2,0 size 3x2\n"
            "3 picture 0 at 9,-2 from 2,0 size 3x2\n"
            "4 picture 0 at 9,-2 from 2,0 size 3x2 mirror sideways\n"
            "layer\n"
            "0 mark -1 at 0,0 from 0,0 size 0x0\n"
            "3 picture 0 at 0,0 from 0,0 size 1x5\n"
            "4 mark -99 at 1,2 from 0,0 size 0x0\n");
  // The mirrored sheet gets no file of its own; it names the same film with the option u.
  EXPECT_EQ(Read("seb.inf"), "4\tfilm.seb\n7\tfilm.seb,u\n");
  EXPECT_EQ(Read("img.inf"), "0\tpage0.png\n");
}

TEST_F(PackFolderTest, SheetsOfPeopleCutFromWhateverPictureTheGamePutsIn) {
  Draw("body",
       "head.back: fill red1 0,0 2x2\n"
       "head.front: fill red2 0,0 2x2\n"
       "layout head kind 1 cell 5x5 origin 1,2\n"
       "  back front\n"
       "pack body\n"
       "picture 3 student: head\n"
       "sheet 0 walk: head.front\n");
  // The front is the second cell of the layout, hence 5,0, and the origin 1,2 moves the cut-out to
  // -1,-2. The whole cell is cut, though the drawing fills only 2x2, and picture 1 is the layout's
  // kind.
  EXPECT_EQ(Read("walk.sheet"), "frames 1\nlayer\n0 picture 1 at -1,-2 from 5,0 size 5x5\n");
  EXPECT_EQ(Read("img.inf"), "3\tstudent.png\n");
}

TEST_F(PackFolderTest, CutOutsKeepTheirClearEdges) {
  Draw("com",
       "dot: fill red1 0,0 1x1\nframed: room -2,-3 6x7\npack com\nsheet 0 dot: framed + dot\n");
  EXPECT_EQ(Read("dot.sheet"),
            "frames 1\n"
            "layer\n0 picture 0 at -2,-3 from 0,0 size 6x7\n"
            "layer\n0 picture 0 at 0,0 from 7,0 size 1x1\n");
  const auto page = host::DecodePicture(Bytes("page0.png"));
  // The room takes columns 0 to 5 and column 6 is the gap, so this is the alpha of the pixel at
  // 7,0.
  EXPECT_EQ(page->rgba[7 * 4 + 3], 255) << "the dot lies where the sheet looks for it";
}

TEST_F(PackFolderTest, AreasSayWhereSomethingMayLie) {
  Draw("com", "pack com\narea 0 table\n  fill red1 0,0 3x2\n  fill red1 1,0 1x1 cut\n");
  // Width and height come as four bytes each, the highest first, then a byte per cell; the cut
  // leaves a 0 at 1,0. The length 14 is given because the text contains zero bytes.
  EXPECT_EQ(Read("table.bin"), std::string("\0\0\0\3\0\0\0\2\1\0\1\1\1\1", 14));
}

TEST_F(PackFolderTest, WordsSeasonsAndMoodsHaveVariants) {
  const std::string drawings =
      "word.ja: fill red1 0,0 2x2\nword.en: fill red2 0,0 3x1\n"
      "tree.winter: fill red1 0,0 1x1\ntree.spring: fill red2 0,0 1x1\n"
      "tree.summer: tree.spring\ntree.autumn: tree.spring\n";
  Draw("com", drawings + "pack com\nsheet 0 word: word.{language}\n");
  EXPECT_TRUE(std::filesystem::exists(folder_ / "English.lproj/page0.png"));
  Draw("com", drawings +
                  "other.ja: word.ja\nother.en: word.en\nword.fr: fill red1 0,0 1x3\n"
                  "pack com\nsheet 0 words\n  word.{language} + other.{language}\n");
  const auto english = host::DecodePicture(Bytes("English.lproj/page0.png"));
  const auto french = host::DecodePicture(Bytes("fr/page0.png"));
  ASSERT_TRUE(english && french);
  // French has its own word but no other.fr, and still gets a page that differs from the English
  // one.
  EXPECT_NE(french->rgba, english->rgba);

  Draw("season", drawings + "pack season\nsheet 0 tree: tree.{season}\n");
  EXPECT_EQ(Read("img_3.inf"), "0\tpage0_winter.png\n");
  // The draws of the com pack wrote this list into the same folder; a season pack has only
  // numbered ones.
  EXPECT_FALSE(std::filesystem::exists(folder_ / "img.inf")) << "left over from before";

  Draw("event", drawings +
                    "face.happy: fill red1 0,0 1x1\nface.sad: fill red2 0,0 1x1\n"
                    "face.laboratory: face.happy\nface.help: face.happy\n"
                    "face.tasting: face.happy\nface.cup: face.happy\nface.grade: face.happy\n"
                    "face.rival: face.happy\nface.memory: face.happy\npack event\nsheet 1 face: "
                    "face.{mood}\n");
  EXPECT_EQ(Read("img_01.inf"), "0\tpage0_sad.png\n");
  EXPECT_EQ(Read("seb_04.inf"), "1\tface.seb\n");
}

TEST_F(PackFolderTest, ANameWithoutAFolderLiesWhereTheToolWasStarted) {
  std::filesystem::create_directories(folder_);
  std::filesystem::current_path(folder_);
  OutputFolder("").Write("look.txt", "ramen");
  // Read looks in folder_ by its full path, so finding the text proves that the empty name meant
  // the current folder.
  EXPECT_EQ(Read("look.txt"), "ramen");
}

}  // namespace
}  // namespace brothwick::draw
