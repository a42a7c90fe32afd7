/*
 * Pins down how numbers are read from text and written back. Bad text throws FormatException, and
 * a value too large for its type throws OverflowException, so callers can tell the two apart.
 */
#include <gtest/gtest.h>

#include "runtime/compat/Numbers.h"
#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

TEST(Numbers, ParsesWholeNumbers) {
  EXPECT_EQ(JInteger::ParseInt(u" 42\t"), 42);
  EXPECT_EQ(JInteger::ParseInt(u"+7"), 7);
  EXPECT_EQ(JInteger::ParseInt(u"-2147483648"), JInteger::MIN_VALUE);
  EXPECT_EQ(JInteger::ParseInt(u"ff", 16), 255);
  // Hexadecimal digits give the bit pattern, so eight Fs are -1; a ninth digit no longer fits.
  EXPECT_EQ(JInteger::ParseInt(u"FFFFFFFF", 16), -1);
  EXPECT_EQ(JInteger::ParseInt(u"10", 8), 10);
  EXPECT_EQ(JLong::ParseLong(u"9223372036854775807"), JLong::MAX_VALUE);
}

TEST(Numbers, RefusesWhatIsNoWholeNumber) {
  // Decimal text may have white space around it but not inside, and only ASCII digits count. Base
  // 16 allows neither spaces, signs nor a prefix.
  for (const StringView text :
       {u"", u" ", u"4 2", u"0x10", u"+-5", u"1.5", u"1,000", u"１", u"-"}) {
    EXPECT_THROW(JInteger::ParseInt(text), FormatException) << ToUtf8(text);
  }
  for (const StringView text : {u"-1", u" ff", u"0xff", u""}) {
    EXPECT_THROW(JInteger::ParseInt(text, 16), FormatException) << ToUtf8(text);
  }
  EXPECT_THROW(JInteger::ParseInt(u"2147483648"), OverflowException);
  EXPECT_THROW(JInteger::ParseInt(u"100000000", 16), OverflowException);
}

TEST(Numbers, ParsesFractions) {
  // Commas may group digits before the point but neither lead nor follow it. 16777217 is 2^24 + 1,
  // which a float cannot hold, so it rounds to 16777216; 1e-60 is too small and becomes 0.
  const struct {
    StringView text;
    float value;
  } cases[] = {
      {u" 0.5 ", 0.5f}, {u"-.5", -0.5f},     {u"5.", 5},    {u"1,234.5", 1234.5f},
      {u"1E3", 1000},   {u"+2.5e-1", 0.25f}, {u"1e-60", 0}, {u"16777217", 16777216},
  };
  for (const auto& [text, value] : cases)
    EXPECT_EQ(JFloat::ParseFloat(text), value) << ToUtf8(text);
  for (const StringView text : {u"", u".", u"1e", u"nan", u"inf", u"1.2.3", u"1.5,0", u",5"}) {
    EXPECT_THROW(JFloat::ParseFloat(text), FormatException) << ToUtf8(text);
  }
  EXPECT_THROW(JFloat::ParseFloat(u"1e39"), OverflowException);
  EXPECT_EQ(JDouble::ParseDouble(u"1e39"), 1e39);
}

TEST(Numbers, WritesFractionsWithFewDigits) {
  // A float gets at most seven digits and a double fifteen, which hides the rounding error of 0.1
  // + 0.2. The exponent form starts at 1E+07 and 1E+15, and below 0.0001.
  const struct {
    float value;
    StringView text;
  } floats[] = {
      {1, u"1"},
      {100, u"100"},
      {0.1f, u"0.1"},
      {1234567, u"1234567"},
      {1e7f, u"1E+07"},
      {0.0001f, u"0.0001"},
      {0.00001f, u"1E-05"},
      {-0.0f, u"0"},
      {-2.5f, u"-2.5"},
      {1.0f / 3, u"0.3333333"},
  };
  for (const auto& [value, text] : floats) EXPECT_EQ(JFloat::ToString(value), text);
  EXPECT_EQ(JDouble::ToString(1e14), u"100000000000000");
  EXPECT_EQ(JDouble::ToString(1e15), u"1E+15");
  EXPECT_EQ(JDouble::ToString(0.1 + 0.2), u"0.3");
}

TEST(Numbers, WritesWholeNumbersInOtherBases) {
  EXPECT_EQ(JInteger::ToString(-255), u"-255");
  // With a base the sign is kept; ToHexString writes the 32 bits instead.
  EXPECT_EQ(JInteger::ToString(-255, 16), u"-ff");
  EXPECT_EQ(JInteger::ToHexString(-1), u"ffffffff");
}

}  // namespace
}  // namespace brothwick
