#include <gtest/gtest.h>

#include "kit/runtime/MoreTexts.h"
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

TEST(StringUtil, WidensAscii) { EXPECT_EQ(StringUtil::ToWideString(u"A1 !~あ"), u"Ａ１ ！～あ"); }

TEST(StringUtil, MasksWordAfterWord) {
  EXPECT_EQ(StringUtil::Mask(u"abcab", {u"ab", u""}), u"**c**");
  EXPECT_EQ(StringUtil::Mask(u"aaa", {u"aa"}), u"**a");
  EXPECT_EQ(StringUtil::Mask(u"abc*", {u"ab", u"bc", u"*"}), u"**c*");
}

TEST(JCharacter, KnowsEveryScript) {
  EXPECT_TRUE(JCharacter::IsDigit(u'１'));
  EXPECT_EQ(JCharacter::ToUpperCase(u'é'), u'É');
  EXPECT_EQ(JCharacter::ToLowerCase(u'É'), u'é');
  EXPECT_TRUE(JCharacter::IsUpperCase(u'É'));
  EXPECT_FALSE(JCharacter::IsUpperCase(u'é'));
}

TEST(Numbers, WritesBits) {
  EXPECT_EQ(JInteger::ToOctalString(-1), u"37777777777");
  EXPECT_EQ(JInteger::ToBinaryString(5), u"101");
}

TEST(Numbers, ParsesShortNumbers) {
  EXPECT_EQ(JShort::ParseShort(u"-32768"), JShort::MIN_VALUE);
  EXPECT_EQ(JShort::ParseShort(u"ffff", 16), -1);
  EXPECT_THROW(JShort::ParseShort(u"32768"), OverflowException);
  for (const StringView text : {u"10000", u"ffffffff"}) {
    EXPECT_THROW(JShort::ParseShort(text, 16), OverflowException) << ToUtf8(text);
  }
}

}  // namespace
}  // namespace brothwick
