#include <gtest/gtest.h>
#include <sstream>

#include "tools/draw/Line.h"
#include "tools/pack/Table.h"

namespace brothwick::pack {
namespace {

constexpr const char* kColumns =
    "; What goes into the pot.\n"
    "column id_ position\n"
    "column name_ text\n"
    "column rare_ byte 0\n"
    "column price_ int\n"
    "column balloon_ ints\n"
    "column defParam_ table   ; eight pairs\n"
    "column pages_ bars\n"
    "column explain_ text おいしい 具\n";

std::string Make(const std::string& rows) {
  std::istringstream text(kColumns + rows);
  const ByteArray table = MakeTable("soup.table", text);
  return {table.begin(), table.end()};
}

TEST(TableTest, WritesTheColumnsAsTheGameReadsThem) {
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
  EXPECT_EQ(std::string(table.begin(), table.end()), "0\t2|0|0.3\n");
}

TEST(TableTest, SaysWhereATextIsWrong) {
  const std::pair<const char*, const char*> cases[] = {
      {"みそ\n", "soup.table:10:1: price_ is missing"},
      {"みそ\n  price_ 8O\n", "soup.table:11:10: a number of the kind int is expected"},
      {"みそ\n  price_ 1 | rare_ 200\n", "soup.table:11:20: a number of the kind byte is expected"},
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

}  // namespace
}  // namespace brothwick::pack
