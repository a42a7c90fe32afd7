/*
 * Checks how the columns of a table line are read one after another, each by the getter that fits
 * it. Lists carry their length in front, so one wrong length would shift all that follows, and the
 * tests therefore cover both good and broken lengths.
 */
#include <gtest/gtest.h>

#include "game/data/StringArrayStream.h"

namespace brothwick::data {
namespace {

TEST(StringArrayStreamTest, ReadsEveryKindOfColumn) {
  StringArrayStream columns(
      u" 7 \t\t200\t4294967306\t2\t5\t-6\t-1\t2\t2\t1\t2\t0\t3| a |b||x\t100,,20,\tlast\r");
  EXPECT_EQ(columns.GetInt(), 7);
  EXPECT_EQ(columns.GetString(), u"");
  // 200 doesn't fit a signed byte and becomes 200 - 256 = -56.
  EXPECT_EQ(columns.GetByte(), -56);
  EXPECT_EQ(columns.GetLong(), 4294967306);
  EXPECT_EQ(columns.GetIntArray(), (Array<int>{5, -6}));
  // The length -1 gives an empty list and takes no further column.
  EXPECT_EQ(columns.GetIntArray(), Array<int>());
  EXPECT_EQ(columns.GetDoubleArray(), (Array<Array<int>>{{1, 2}, {}}));
  // The 3 in front decides: the empty third text counts and the x behind it is left out. Blanks
  // around the texts go.
  EXPECT_EQ(columns.GetStringArray(), (Vector<String>{u"a", u"b", u""}));
  // Here, in contrast, empty pieces are dropped.
  EXPECT_EQ(columns.GetSplit(u","), (Vector<String>{u"100", u"20"}));
  EXPECT_EQ(columns.GetString(), u"last\r");
  EXPECT_FALSE(columns.IsRead());
  EXPECT_THROW(columns.GetString(), FormatException);
}

TEST(StringArrayStreamTest, RefusesWhatIsNoList) {
  const std::pair<const char*, StringView> cases[] = {
      {"nothing", u""},
      {"no number", u"x"},
      {"fewer columns than its length says", u"2\t1"},
      {"far fewer", u"2000000000\t1"},
  };
  for (const auto& [name, line] : cases) {
    EXPECT_ANY_THROW(StringArrayStream(line).GetIntArray()) << name;
    EXPECT_ANY_THROW(StringArrayStream(line).GetDoubleArray()) << name;
  }
  // Within a list of lists -1 is no length, though a list by itself may have it.
  EXPECT_ANY_THROW(StringArrayStream(u"1\t-1").GetDoubleArray());
  EXPECT_ANY_THROW(StringArrayStream(u"2|a").GetStringArray());
  EXPECT_ANY_THROW(StringArrayStream(u"a|b").GetStringArray());
}

TEST(StringArrayStreamTest, OpensTheLinesOfAFile) {
  StringArrayStream file(Vector<String>{u"3", u"4\t5"});
  EXPECT_EQ(file.GetInt(), 3);
  // GetInt took the whole first line; this opens the next one, whose columns are then read by
  // themselves.
  StringArrayStream line = file.GetStringArrayStream();
  EXPECT_EQ(line.GetInt(), 4);
  EXPECT_EQ(line.GetInt(), 5);
}

}  // namespace
}  // namespace brothwick::data
