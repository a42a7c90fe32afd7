/*
 * Runs PackAll on a temporary folder with content and drawn sources, and looks at the list of
 * mistakes it returns and the files it leaves in Data. Write lays out the sources, Pack does a
 * complete run, and an empty list means success. The tests call Pack repeatedly on the same
 * folder, so a later run sees both the sources and the archives of earlier ones. Covered are empty
 * packs, unchanged output, mistakes in lists, languages, and tables that refer to each other.
 */
#include <fstream>
#include <gtest/gtest.h>
#include <unistd.h>

#include "tools/pack/PackAll.h"

namespace brothwick::pack {
namespace {

namespace fs = std::filesystem;

class PackAllTest : public testing::Test {
 protected:
  PackAllTest() { fs::create_directories(folder_); }
  // The process number is the only thing that sets the folder's name apart, so each test has to
  // clear it for the next.
  ~PackAllTest() override { fs::remove_all(folder_); }

  void Write(const std::string& name, const std::string& text) {
    fs::create_directories((folder_ / name).parent_path());
    std::ofstream(folder_ / name) << text;
  }
  std::vector<std::string> Pack() {
    return PackAll(folder_ / "content", folder_ / "drawn", folder_ / "Data");
  }

  const fs::path folder_ = fs::temp_directory_path() / ("pack" + std::to_string(getpid()));
};

TEST_F(PackAllTest, PacksWithoutSourcesAreEmptyArchives) {
  EXPECT_EQ(Pack(), std::vector<std::string>());
  for (const char* name : {"xls.dat", "com.dat", "load.dat"}) {
    // An archive without entries is still written, and takes 12 bytes.
    EXPECT_EQ(fs::file_size(folder_ / "Data" / name), 12) << name;
  }
}

TEST_F(PackAllTest, WhatDidNotChangeIsNotWritten) {
  Write("drawn/com/walk.sheet", "frames 1\nlayer\n0 mark -99\n");
  Write("drawn/com/seb.inf", "3\twalk.seb,u\n");
  EXPECT_EQ(Pack(), std::vector<std::string>());
  const auto before = fs::last_write_time(folder_ / "Data/com.dat");
  // Setting the time back an hour makes a rewrite visible even where two runs fall into the same
  // tick of the file system's clock.
  fs::last_write_time(folder_ / "Data/com.dat", before - std::chrono::hours(1));
  Pack();
  EXPECT_EQ(fs::last_write_time(folder_ / "Data/com.dat"), before - std::chrono::hours(1));
  Write("drawn/com/walk.sheet", "frames 2\nlayer\n0 mark -99\n");
  Pack();
  EXPECT_NE(fs::last_write_time(folder_ / "Data/com.dat"), before - std::chrono::hours(1));
}

TEST_F(PackAllTest, NamesEveryMistakeAndKeepsTheGoodPacks) {
  Write("drawn/com/img.inf", "0\tgone.png\n\n1\tbad.png,shiny\n1\tbad.png\nbad.png\n");
  Write("drawn/com/bad.png", "no picture");
  Write("drawn/com/walk.sheet", "frames none\n");
  Write("drawn/game/walk.sheet", "frames 1\n");
  Write("content/sounds/snd.inf", "0\tgone.ogg\n");
  // This file does not show up in the expected list, as other kinds of files beside the sounds are
  // ignored.
  Write("content/sounds/map.score", "only its sounds go into the pack");
  Write("content/languages/fr.csv", "\uFEFF@title,Français\n@language,fr\n@appli,115\n\n12,Oui\n");
  Write("content/languages/old.csv", "@title,Français\n@language,fr\n@appli,7\n");
  const std::string com = (folder_ / "drawn/com/").string();
  const std::string languages = (folder_ / "content/languages/").string();
  const std::string sounds = (folder_ / "content/sounds/").string();
  EXPECT_EQ(Pack(),
            (std::vector<std::string>{
                com + "walk.sheet:1:8: 'none' is no number for the number of frames",
                com + "img.inf:1:3: gone.png is not in the pack",
                com + "img.inf:3:11: there is no option 'shiny' here",
                com + "img.inf:4:3: bad.png: a PNG or JPEG file is expected",
                com + "img.inf:5:1: a number, a TAB and a file are expected",
                languages + "fr.csv:5:1: the number of a text is expected, like \"#00012\"",
                languages + "old.csv:1:1: the game's number is expected: \"@appli\",\"115\"",
                sounds + "snd.inf:1:3: gone.ogg is not in the pack",
            }));
  // A pack with a mistake gets no archive, while the game pack from the same run is written and
  // holds more than the bare 12 bytes.
  EXPECT_FALSE(fs::exists(folder_ / "Data/com.dat"));
  EXPECT_GT(fs::file_size(folder_ / "Data/game.dat"), 12);
}

// What a translator does wrong is named before a player sees it.
TEST_F(PackAllTest, ALanguageSaysWhatTheGameSays) {
  Write("content/texts/English.lproj/text.po",
        "msgid \"<0>円\"\nmsgstr \"<0> <co=255,0,0>G</co>\"\n");
  ASSERT_EQ(Pack(), std::vector<std::string>());
  // Packing also writes a template for translators. Handed back unchanged, apart from the byte
  // order mark in front, it must pass as a language.
  std::ifstream file(folder_ / "Data/new_language.csv");
  const std::string pack{std::istreambuf_iterator<char>(file), {}};
  Write("content/languages/fr.csv", "\uFEFF" + pack);
  EXPECT_EQ(Pack(), std::vector<std::string>()) << "the new pack is whole";

  // Finds the row of the one text by its quoted English cell. key is everything in that row before
  // the cell, including the comma, so a case can append its own translation.
  const size_t text = pack.find("\"<0> <co");
  const size_t row = pack.rfind('\n', text) + 1;
  const std::string head = "@title,Français\n@language,fr\n@appli,115\n";
  const std::string key = pack.substr(row, text - row);
  const std::pair<std::string, std::string> cases[] = {
      {key + "\"<0> d\xE9j\xE0\"", "this is no UTF-8; save the file as UTF-8"},
      {key + "\"<0>\tG\"", "a TAB ends the text; write a blank"},
      {key + "\"<0> G", "a quote is missing; write <br> for a new line"},
      {key, "a text is expected; without the row it stays English"},
      {key + "G", "<0> is missing"},
      {key + "<0> <1>", "<1> means nothing here"},
      {key + "<0> <co=255,0,0>G</c>", "</c> means nothing here"},
      {key + "<0>\n" + key + "<0>", "line 4 has this number, too"},
      {"#1,Oui", "the game has no text of this number"},
  };
  for (const auto& [line, mistake] : cases) {
    Write("content/languages/fr.csv", head + line + "\n");
    const std::vector<std::string> found = Pack();
    // Exactly one mistake also shows that the texts a language leaves out are no mistakes. It has
    // to be an assertion, since found[0] is read next.
    ASSERT_EQ(found.size(), 1) << line;
    EXPECT_TRUE(found[0].ends_with(":1: " + mistake)) << found[0];
  }
  Write("content/languages/fr.csv", "\"@title\";\"Français\"\n");
  EXPECT_TRUE(Pack()[0].ends_with("commas are expected between the columns, not semicolons"));
}

TEST_F(PackAllTest, ATableKnowsTheRowsOfOthers) {
  Write("content/tables/guest.table", "rows 2\ncolumn name_ text\n; nobody\n学生\n先生\n");
  Write("content/tables/party.table",
        "column name_ text\ncolumn guest_ int of guest/-1\n花見\n  guest_ 1\n雨\n  guest_ -1\n"
        "月見\n  guest_ 2\n");
  EXPECT_EQ(Pack(), std::vector<std::string>{(folder_ / "content/tables/party.table").string() +
                                             ":8:10: guest_: 2 is not in guest/-1"});
}

}  // namespace
}  // namespace brothwick::pack
