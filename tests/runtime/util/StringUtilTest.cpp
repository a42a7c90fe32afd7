/*
 * Pins the text helpers of StringUtil with literal input and output: splitting, backslash escapes,
 * replacing, padding, reading lines and numbers, and joining. The calls are independent of each
 * other and share no state. Most of the cases sit at the edges, such as empty pieces, a separator
 * at the end or a lone backslash.
 */
#include <gtest/gtest.h>

#include "runtime/util/Exception.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

TEST(StringUtil, Splits) {
  const struct {
    StringView text, separator;
    StringUtil::SplitOptions options;
    Vector<String> pieces;
  } cases[] = {
      {u"", u",", {}, {}},
      {u" a , b", u",", {}, {u"a", u"b"}},
      {u" a , b", u",", {.trim = false}, {u" a ", u" b"}},
      {u"a,", u",", {}, {u"a", u""}},
      {u"a, ,b,", u",", {.skipEmpty = true}, {u"a", u"b"}},
      {u"1<br>2<br>3", u"<br>", {}, {u"1", u"2", u"3"}},
      {u"a\\,b,c", u",", {.escape = true}, {u"a,b", u"c"}},
      {u"a\\\\,b", u",", {.escape = true}, {u"a\\", u"b"}},
      {u"a\\,b\\,", u",", {.escape = true}, {u"a,b,"}},
      {u"a\\nb,c\\qd", u",", {.escape = true}, {u"a\nb", u"cd"}},
  };
  // With escape on, a backslash shields the separator and is then decoded, so a\,b,c gives "a,b"
  // and "c". Trimming is the default, and an empty text gives no pieces at all.
  for (const auto& [text, separator, options, pieces] : cases) {
    EXPECT_EQ(StringUtil::Split(text, separator, options), pieces) << ToUtf8(text);
  }
  EXPECT_THROW(StringUtil::Split(u"a", u""), ArgumentException);
}

TEST(StringUtil, DecodesBackslashes) {
  EXPECT_EQ(StringUtil::Escape(u"a\\tb"), u"a\tb");
  EXPECT_EQ(StringUtil::Escape(u"x\\qy"), u"xy");
  // A lone backslash at the end is dropped.
  EXPECT_EQ(StringUtil::Escape(u"x\\\\y\\"), u"x\\y");
}

TEST(StringUtil, ReplacesFromLeftToRight) {
  EXPECT_EQ(StringUtil::Replace(u"<0> and <0>", u"<0>", u"a<0>"), u"a<0> and a<0>");
  // The search goes on behind the replaced part: the first two letters become b, and one a is
  // left.
  EXPECT_EQ(StringUtil::Replace(u"aaa", u"aa", u"b"), u"ba");
}

TEST(StringUtil, PadsToBytes) {
  using StringUtil::Align;
  EXPECT_EQ(StringUtil::FormatString(u"7", 2), u" 7");
  EXPECT_EQ(StringUtil::FormatString(u"123", 2), u"123");
  EXPECT_EQ(StringUtil::FormatString(u"ab", 5, u'*', Align::Left), u"ab***");
  // Widths count bytes, and the wide blank takes two: 5 less 1 for the letter leaves room for two
  // of them.
  EXPECT_EQ(StringUtil::FormatString(u"a", 5, u'　'), u"　　a");
}

TEST(StringUtil, ReadsLines) {
  const ByteArray file{'a', '\r', '\n', 'b', '\n'};
  EXPECT_EQ(StringUtil::LoadStringArray(file), (Vector<String>{u"a\r", u"b", u""}));
  EXPECT_EQ(StringUtil::LoadStringArray(file, StringUtil::EmptyLines::Skip),
            (Vector<String>{u"a\r", u"b"}));
}

TEST(StringUtil, ReadsListsOfNumbers) {
  EXPECT_EQ(StringUtil::SplitIntegers(u" 1, 2,,3 ", u","), (Vector<int32_t>{1, 2, 3}));
  EXPECT_THROW(StringUtil::SplitIntegers(u"1,x", u","), FormatException);
}

TEST(StringUtil, JoinsOnceThereIsSomething) {
  String text;
  // The separator depends on the text so far, not on the piece: the first empty piece adds
  // nothing, the second leaves "a, ".
  for (const StringView piece : {u"", u"a", u"", u"b"}) StringUtil::Join(text, u", ", piece);
  EXPECT_EQ(text, u"a, , b");
}

}  // namespace
}  // namespace brothwick
