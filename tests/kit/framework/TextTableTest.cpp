/*
 * Checks that TextTable hands out stable numbers for texts, and what it takes from a file. Numbers
 * run on across tags, while Clear empties just the tag that is set.
 */
#include <gtest/gtest.h>

#include "framework/io/JarInflater.h"
#include "framework/io/Storage.h"
#include "kit/framework/TextTable.h"
#include "tests/TestHost.h"
#include "tools/pack/Archive.h"

namespace brothwick {
namespace {

TEST(TextTable, KeepsItsNumbers) {
  const TestHost host;
  TextTable table;
  table.SetTag(u"menu");
  EXPECT_EQ(table.Regist(u"Salt\nramen"), 0);
  table.SetTag(u"sign");
  EXPECT_EQ(table.Regist(u"Open"), 1);
  EXPECT_EQ(table.Regist(u"Open"), 1);
  table.Save();

  table.SetTag(u"menu");
  table.Clear();
  EXPECT_FALSE(table.Get(0));
  EXPECT_EQ(table.Get(1), u"Open");
  EXPECT_EQ(table.Regist(u"Miso ramen"), 0) << "free numbers are used again";

  // The file was saved before Clear, so loading it puts the old text back in place of the new one.
  // Its line break survives although the file is read by lines.
  const auto file = Storage::Read(MEDIA_DATAFOLDER, u"strtbl.txt");
  table.Load(JarInflater(pack::MakeArchive({{u"strtbl.txt", *file}})));
  EXPECT_EQ(table.Get(0), u"Salt\nramen");
}

TEST(TextTable, PassesOverWrongLines) {
  const TestHost host;
  // Passed over are an empty line, a negative number, a word for a number and a line without text.
  // A tab after the second belongs to the text.
  const std::string lines = "2147483647\ta\tfar\n\n-1\ta\tb\nx\ta\tb\n3\tno text\n5\t\tx\ty";
  TextTable table;
  table.Load(JarInflater(pack::MakeArchive({{u"strtbl.txt", ByteArray(AsBytes(lines))}})));
  EXPECT_EQ(table.Get(2147483647), u"far");
  EXPECT_EQ(table.Get(5), u"x\ty");
  EXPECT_FALSE(table.Get(3));
}

}  // namespace
}  // namespace brothwick
