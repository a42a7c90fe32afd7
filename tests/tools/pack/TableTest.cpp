/*
 * Turns small table texts into the tab-separated rows that MakeTable writes and compares them
 * whole, or compares the message of the SourceError. A text declares its columns first, with
 * optional case lines that restrict lists, and then gives rows whose cells are indented. Most
 * tests put their rows behind fixed declarations, so the line numbers in the expected messages
 * depend on how many lines those take.
 */
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <sstream>
#include <unistd.h>

#include "tools/draw/Line.h"
#include "tools/pack/Table.h"

namespace brothwick::pack {
namespace {

constexpr const char* kColumns =
    "; What goes into the pot.\n"
    "column id_ position\n"
    "column name_ text\n"
    "column rare_ byte of 0..4 = 0\n"
    "column price_ int\n"
    "column balloon_ ints\n"
    "column defParam_ table 3 of any 0..   ; pairs\n"
    "column pages_ bars\n"
    "column explain_ text = おいしい 具\n";

std::string Make(const std::string& rows) {
  std::istringstream text(kColumns + rows);
  const ByteArray table = MakeTable("soup.table", text);
  return {table.begin(), table.end()};
}

TEST(TableTest, WritesTheColumnsAsTheGameReadsThem) {
  // Lists carry their length in front: balloon_ 5 6 becomes 2, 5, 6. A table carries the number of
  // its parts and then each part with its own length, and a second defParam_ line goes on with the
  // first: 3, then 2 30 60, 2 0 0 and 2 2 5. Bars join their texts behind a count. The second row
  // shows what absence gives: 0 for the table and the bars, while "none" for a list gives -1.
  EXPECT_EQ(Make("しょうゆ だれ\n"
                 "  price_ 80 | balloon_ 5 6 | defParam_ 30 60, 0 0\n"
                 "  defParam_ 2 5\n"
                 "  pages_ はい<br>どうぞ\n"
                 "  pages_ また\n"
                 "\n"
                 "みそ ; a comment\n"
                 "  price_ -1 | rare_ 4 | balloon_ none | explain_ みそ\n"),
            "0\tしょうゆ だれ\t0\t80\t2\t5\t6\t3\t2\t30\t60\t2\t0\t0\t2\t2\t5\t"
            "2|はい<br>どうぞ|また\tおいしい 具\n"
            "1\tみそ\t4\t-1\t-1\t0\t0\tみそ\n");
}

TEST(TableTest, ALabelIsForPeopleAlone) {
  std::istringstream text(
      "column id_ position\ncolumn for label\ncolumn time_ bars\n"
      "vegetables\n  time_ 0 | time_ 0.3\n");
  const ByteArray table = MakeTable("boil.table", text);
  // The label "vegetables" starts the row but leaves no cell behind, so the position is followed
  // directly by time_.
  EXPECT_EQ(std::string(table.begin(), table.end()), "0\t2|0|0.3\n");
}

TEST(TableTest, SaysWhereATextIsWrong) {
  // The kind is checked before the range: 200 is no byte at all, while 5 is a byte but lies
  // outside 0..4. A plain cell may stand only once in a row, whereas defParam_ may be continued.
  const std::pair<const char*, const char*> cases[] = {
      {"みそ\n", "soup.table:10:1: price_ is missing"},
      {"みそ\n  price_ 8O\n", "soup.table:11:10: a number of the kind int is expected"},
      {"みそ\n  price_ 1 | rare_ 200\n", "soup.table:11:20: a number of the kind byte is expected"},
      {"みそ\n  price_ 1 | rare_ 5\n", "soup.table:11:20: rare_: 5 is not in 0..4"},
      {"みそ\n  price_ 1 | defParam_ 1 2, 3 -4, 0 0\n",
       "soup.table:11:31: defParam_: -4 is not in 0.."},
      {"みそ\n  price_ 1 | defParam_ 1 2, 3, 0 0\n",
       "soup.table:11:29: defParam_: any 0.. is expected"},
      {"みそ\n  price_ 1 | defParam_ 1 2\n",
       "soup.table:11:24: defParam_ has 1 parts instead of 3"},
      {"みそ\n  prise_ 1\n", "soup.table:11:3: there is no column prise_"},
      {"みそ\n  price_ 1\n  price_ 2\n", "soup.table:12:3: price_ is there already"},
      {"  price_ 1\n", "soup.table:10:3: a row begins at the start of its line"},
      {"column x number\n",
       "soup.table:10:10: a name and its kind are expected: position, label, int, byte, long, "
       "text, ints, table or bars"},
  };
  for (const auto& [rows, message] : cases) {
    try {
      Make(rows);
      ADD_FAILURE() << "accepted: " << rows;
    } catch (const draw::SourceError& error) {
      EXPECT_STREQ(error.what(), message);
    }
  }
}

TEST(TableTest, TheFirstNumberOfAListMayDecideAboutTheOthers) {
  const auto make = [](const std::string& prize) {
    std::istringstream text(
        "case prize 0..1 1..\ncase prize 3 any 1..99\ncase prize 7 0.. ...\n"
        "column name_ text\ncolumn prize_ ints of prize\nはじめの一歩\n  prize_ " +
        prize + "\n");
    try {
      const ByteArray table = MakeTable("trophy.table", text);
      return std::string(table.begin(), table.end());
    } catch (const draw::SourceError& error) {
      return std::string(error.what());
    }
  };
  // The first number picks the case: 0 or 1 wants one more number from 1 up, 3 wants two more, and
  // 7 takes as many as there are. The length in front counts the first number too.
  EXPECT_EQ(make("1 500"), "はじめの一歩\t2\t1\t500\n");
  EXPECT_EQ(make("7 1 2 3"), "はじめの一歩\t4\t7\t1\t2\t3\n");
  EXPECT_EQ(make("3 1 100"), "trophy.table:7:14: prize_: 100 is not in 1..99");
  // Column 14 is the surplus 6. With an unknown first number the message points at that number
  // instead.
  EXPECT_EQ(make("1 5 6"), "trophy.table:7:14: prize_: only 0..1 1.. is expected");
  EXPECT_EQ(make("2 5"), "trophy.table:7:10: prize_: there is no prize 2");
}

TEST(TableTest, NumbersMayHaveNames) {
  const auto make = [](const std::string& cells) {
    std::istringstream text(
        "case sign or_more=1/or_less=2\ncase term money=5/medals=7 any sign\n"
        "case term hour=3 0..23 sign\n"
        "column name_ text\ncolumn age_ byte of old=2/none=-1 = none\n"
        "column terms_ table of 0..9 term\nrow\n  " +
        cells + "\n");
    try {
      const ByteArray table = MakeTable("event.table", text);
      return std::string(table.begin(), table.end());
    } catch (const draw::SourceError& error) {
      return std::string(error.what());
    }
  };
  // Names and numbers mix freely: "medals" is written as 7, and a plain 3 picks the same case as
  // "hour" would. So 4 medals 9 or_less becomes 4, 7, 9, 2 behind its length 4.
  EXPECT_EQ(make("age_ old | terms_ 4 medals 9 or_less, 0 3 8 or_more"),
            "row\t2\t2\t4\t4\t7\t9\t2\t4\t0\t3\t8\t1\n");
  EXPECT_EQ(make("terms_ 4 money 9 1"), "row\t-1\t1\t4\t4\t5\t9\t1\n");
  EXPECT_EQ(make("age_ young"), "event.table:8:8: age_: no number is called young");
  // A name counts only where it is declared: "old" belongs to age_ and means nothing in a term.
  EXPECT_EQ(make("terms_ 4 old 9 or_less"), "event.table:8:12: terms_: no number is called old");
  EXPECT_EQ(make("terms_ 4 hour 24 or_less"), "event.table:8:17: terms_: 24 is not in 0..23");
  // A part that ends too early is reported at its own start, column 10, with the whole form that
  // was expected.
  EXPECT_EQ(make("terms_ 4 hour 8"),
            "event.table:8:10: terms_: 0..9 hour=3 0..23 sign is expected");
}

TEST(TableTest, ARowOfAnotherTableIsCalledByItsFirstLine) {
  // The process number keeps test runs that go on side by side out of each other's folder.
  const std::filesystem::path folder =
      std::filesystem::temp_directory_path() / ("rows" + std::to_string(getpid()));
  std::filesystem::create_directories(folder);
  // The stream is a temporary, so the file is closed at the end of this statement, before any
  // table looks for it. The comments add no row: Anna is row 0, Ben 1, and the two Twins 2 and 3.
  std::ofstream(folder / "guest.table") << "column name_ text\nAnna, the baker ; first\n"
                                           "  # none\nBen\nTwin\nTwin\n";
  const auto make = [&](const std::string& cells) {
    std::istringstream text(
        "case prize 1 1..\ncase prize 2 guest 0..9\ncolumn name_ text\n"
        "column guest_ int of guest/-1 = -1\ncolumn prize_ table of prize\nrow\n  " +
        cells + "\n");
    try {
      const ByteArray table = MakeTable((folder / "gift.table").string(), text);
      return std::string(table.begin(), table.end());
    } catch (const draw::SourceError& error) {
      // The message begins with the full path. The folder and the slash after it are cut off, as
      // they differ from run to run.
      return std::string(error.what()).substr(folder.string().size() + 1);
    }
  };
  // The quotes keep the comma in Anna's name from ending the part. Ben becomes 1, and the part 2
  // "Anna, the baker" 5 becomes 3, 2, 0, 5.
  EXPECT_EQ(make("guest_ \"Ben\" | prize_ 2 \"Anna, the baker\" 5, 1 3"),
            "row\t1\t2\t3\t2\t0\t5\t2\t1\t3\n");
  EXPECT_EQ(make("prize_ 2 \"Bert\" 5"), "gift.table:7:12: prize_: no row is called \"Bert\"");
  // Ben exists, but the case for 1 names no other table, so a row can't be called there. Two rows
  // of one name are an error only once that name is used.
  EXPECT_EQ(make("prize_ 1 \"Ben\""), "gift.table:7:12: prize_: no row is called \"Ben\"");
  EXPECT_EQ(make("guest_ \"Twin\""), "gift.table:7:10: guest_: several rows are called \"Twin\"");
  std::filesystem::remove_all(folder);
}

}  // namespace
}  // namespace brothwick::pack
