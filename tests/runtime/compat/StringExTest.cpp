#include <gtest/gtest.h>

#include "runtime/compat/StringEx.h"
#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

TEST(StringEx, ChecksItsIndexes) {
  EXPECT_EQ(StringEx::CharAt(u"abc", 2), u'c');
  EXPECT_EQ(StringEx::SubstringJ(u"abc", 1, 1), u"");
  EXPECT_EQ(StringEx::SubstringJ(u"abc", 3), u"");
  EXPECT_THROW(StringEx::CharAt(u"abc", 3), IndexOutOfRangeException);
  EXPECT_THROW(StringEx::CharAt(u"abc", -1), IndexOutOfRangeException);
  EXPECT_THROW(StringEx::SubstringJ(u"abc", 2, 1), IndexOutOfRangeException);
  EXPECT_THROW(StringEx::SubstringJ(u"abc", 0, 4), IndexOutOfRangeException);
  EXPECT_THROW(StringEx::SubstringJ(u"abc", 4), IndexOutOfRangeException);
  EXPECT_THROW(StringEx::IndexOf(u"abc", u'a', 4), IndexOutOfRangeException);
}

TEST(StringEx, FindsCharactersAndPrefixes) {
  EXPECT_EQ(StringEx::IndexOf(u"abca", u'a', 1), 3);
  EXPECT_EQ(StringEx::IndexOf(u"abca", u'x'), -1);
  EXPECT_EQ(StringEx::LastIndexOf(u"abca", u'a'), 3);
  EXPECT_EQ(StringEx::LastIndexOf(u"", u'a'), -1);
  EXPECT_TRUE(StringEx::StartsWith(u"abc", u"bc", 1));
  EXPECT_FALSE(StringEx::StartsWith(u"abc", u"bcd", 1));
  EXPECT_TRUE(StringEx::StartsWith(u"abc", u"", 9));
}

TEST(StringEx, IgnoresCaseInEveryScript) {
  EXPECT_TRUE(StringEx::EqualsIgnoreCase(u"Ramen É", u"rAMEN é"));
  EXPECT_FALSE(StringEx::EqualsIgnoreCase(u"ramen", u"ramen "));
}

}  // namespace
}  // namespace brothwick
