/*
 * Reads tab-separated lines of number, file and note; options follow the file after commas, blanks
 * around the parts are dropped and 240x320 becomes a size.
 */
#include <gtest/gtest.h>

#include "framework/io/ResourceLine.h"
#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

TEST(ResourceLineTest, ReadsNumberFileAndOptions) {
  const ResourceLine line(u" 12 \t sign.png, bi,240x320\t a note");
  EXPECT_EQ(line.number, 12);
  EXPECT_EQ(line.file, u"sign.png");
  EXPECT_TRUE(line.Has(u"bi"));
  EXPECT_EQ(line.standardSize, (Size{240, 320}));
  EXPECT_EQ(ResourceLine(u"0\tbox.seb,x").options, Vector<String>{u"x"});
  // A missing, negative or too large number is refused, and so is an empty file name.
  for (const StringView wrong : {u"", u"sign.png", u"a\tsign.png", u"-1\tb", u"99999\tb", u"1\t"}) {
    EXPECT_THROW(ResourceLine{wrong}, FormatException) << ToUtf8(wrong);
  }
}

}  // namespace
}  // namespace brothwick
