/*
 * Pins down the text and number helpers with fixed inputs and exact results. Times and sums of
 * money go through a word table loaded from XML, while moments, hex dumps, geometry, digests and
 * lists need none. The list parsers mostly answer bad input with the caller's default, yet a few
 * helpers throw, and the cases show which.
 */
#include <gmock/gmock.h>

#include "kit/publisher/DataHelper.h"
#include "kit/publisher/HelpUtil.h"
#include "kit/publisher/StrLists.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

using testing::ElementsAre;

TEST(HelpUtilTest, WritesTimesAndMoney) {
  WordConfig words;
  // The numbered braces are slots for the units, largest first, and there is one pattern for each
  // largest unit a duration can have.
  words.Load(XmlElement::Parse(AsBytes(R"(<Items><a ID="20300014" CN="万"/>
    <a ID="50000050" CN="{0}日{1}時間{2}分{3}秒"/><a ID="50000051" CN="{0}時間{1}分{2}秒"/>
    <a ID="50000052" CN="{0}分{1}秒"/><a ID="50000053" CN="{0}秒"/>
    <a ID="50000054" CN="{0}:{1}:{2}"/></Items>)")));
  // 90061 seconds are 86400 + 3600 + 60 + 1. The clock forms let hours run past 24 and give 25,
  // while the wording splits off a day. Units below the largest stay even when zero, as 3600
  // shows, and a negative time gives empty text in each form.
  const struct {
    int seconds;
    StringView clock, international, words;
  } times[] = {
      {-1, u"", u"", u""},
      {0, u"00:00:00", u"0:00:00", u""},
      {59, u"00:00:59", u"0:00:59", u"59秒"},
      {61, u"00:01:01", u"0:01:01", u"1分1秒"},
      {3600, u"01:00:00", u"1:00:00", u"1時間0分0秒"},
      {90061, u"25:01:01", u"25:01:01", u"1日1時間1分1秒"},
      {360000, u"100:00:00", u"100:00:00", u"4日4時間0分0秒"},
  };
  for (const auto& time : times) {
    EXPECT_EQ(HelpUtil::GetTimeFormat(time.seconds), time.clock);
    EXPECT_EQ(HelpUtil::GetIntlTimeFormat(words, time.seconds), time.international);
    EXPECT_EQ(HelpUtil::GetTimeFormatChinese(words, time.seconds), time.words);
  }
  // Sums are divided by 10000 and lose decimals as they grow: 10.00 has two, 123.4567 is rounded
  // to 123.5, and 1234.5678 to 1235.
  const struct {
    int money;
    StringView text;
  } sums[] = {{99999, u"99999"},
              {100000, u"10.00万"},
              {1234567, u"123.5万"},
              {-12345, u"-1.23万"},
              {12345678, u"1235万"}};
  for (const auto& [money, text] : sums) {
    EXPECT_EQ(HelpUtil::GetMoneyFormattedText(words, money), text);
  }
}

TEST(HelpUtilTest, WritesMomentsOfThePlayersClock) {
  const TestHost host;
  // Milliseconds are cut off, not rounded, so 1999 is still second 1. The expected hour is that of
  // a zone nine hours ahead of UTC.
  EXPECT_EQ(HelpUtil::JsTime2Local(1999), u"1970-01-01 09:00:01");
  EXPECT_EQ(HelpUtil::JsTime2LocalWithoutSeconds(0), u"1970-01-01 09:00");
  EXPECT_EQ(HelpUtil::GetTimeFormatMail(0), u"01/01 09:00");
}

TEST(HelpUtilTest, WorksThingsOut) {
  EXPECT_EQ(HelpUtil::CalcPortOilOutput(0, 0), 10);
  EXPECT_EQ(HelpUtil::CalcPortOilOutput(100, 16), 30);
  // Each byte takes three characters, so position 42 is the start of the fifteenth. The line break
  // comes after the sixteenth.
  EXPECT_EQ(HelpUtil::ParseHexString(std::vector<uint8_t>(17, 0xA)).substr(42), u"0A 0A \n0A ");
  const RectF rect{0, 0, 100, 50};
  // The answer is where the segment crosses the border. From (90,10) to (110,30) it rises as fast
  // as it runs, so it meets x = 100 at y = 20. With both ends inside there is no crossing and no
  // result.
  EXPECT_EQ(HelpUtil::Intersect(rect, {50, 25}, {200, 25}), (PointF{100, 25}));
  EXPECT_EQ(HelpUtil::Intersect(rect, {90, 10}, {110, 30}), (PointF{100, 20}));
  EXPECT_FALSE(HelpUtil::Intersect(rect, {50, 25}, {60, 25}));
  EXPECT_EQ(HelpUtil::GetSplitVector3("1,2.5,-3"), (Vector3D{1, 2.5, -3}));
  EXPECT_THROW(HelpUtil::GetSplitVector3("1,2"), FormatException);
}

TEST(HelpUtilTest, NamesTheFunctionsThatHaveLedHere) {
  const String stack = HelpUtil::GetCallStack();
  EXPECT_NE(stack.find(u"testing::Test::Run()"), stack.npos) << ToUtf8(stack);
}

TEST(DataHelperTest, HidesTextsFromNobodyMuch) {
  // The same kind of digest in two spellings: Base64 for bytes, upper-case hex for a string.
  EXPECT_EQ(DataHelper::GetMD5HashFromByteArry({}), u"1B2M2Y8AsgTpgAmY7PhCfg==");
  EXPECT_EQ(DataHelper::GetMD5HashFromString(u""), u"D41D8CD98F00B204E9800998ECF8427E");
  EXPECT_EQ(DataHelper::Encrypt(u"ramen", "ramenbar"), u"373ECA36A9A43C2E");
  // Eight characters fill a block exactly, and padding then adds another whole one: 16 bytes, or
  // 32 hex digits. The five characters above fit in a single block.
  EXPECT_EQ(DataHelper::Encrypt(u"noodles!", "ramenbar").size(), 32u);
  EXPECT_THROW(DataHelper::Encrypt(u"", "ramen"), Exception);
  EXPECT_THROW(DataHelper::Encrypt(u"", std::string(8, 1)), Exception) << "a weak key";
}

TEST(StrListsTest, TakesListsApart) {
  using namespace StrParser;
  const std::string_view names[] = {"A", "B"};
  // An empty text yields the default as its one element, whereas a view with no data yields an
  // empty list.
  EXPECT_THAT(ParseDecIntList("", 9), ElementsAre(9));
  EXPECT_THAT(ParseDecIntList({}, 9), ElementsAre());
  EXPECT_THAT(ParseDecIntList("1,,3", 0), ElementsAre(1, 0, 3));
  // FFFFFFFF fills all 32 bits and so reads as -1, but the text "-1" is no hex number and becomes
  // the default 5.
  EXPECT_THAT(ParseHexIntList("ff,FFFFFFFF,-1", 5), ElementsAre(255, -1, 5));
  // Names are not trimmed: " B" with its space matches nothing and gives -1.
  EXPECT_THAT(ParseEnumList("A, B,B", -1, names), ElementsAre(0, -1, 1));
  EXPECT_EQ(ParseEnumStr(1, names) + ParseEnumStr(2, names), "B");
  EXPECT_EQ(ParseEnumFullStr(1, names, "Kind"), "Kind.B");
  // The sign between amp and lt is taken as the start of #lt#, which leaves #amp without an end,
  // so it stays as it is.
  EXPECT_EQ(ParseStr("a#lt#b#gt##amp#lt#", ""), "a<b>#amp<");
  // Only the words true and false count, in whatever case and with spaces around them. "yes", "1"
  // and a missing text fall back to the default.
  EXPECT_TRUE(ParseBool(" TRUE ", false) && ParseBool("yes", true) && ParseBool({}, true));
  EXPECT_FALSE(ParseBool("False", true) || ParseBool("1", false));
  // Fewer than four parts give a fixed colour, whatever they say. With four or more, each is
  // divided by 255 and the fifth is ignored.
  EXPECT_EQ(ParseColor("255,128,0"), (Color{1, 1, 1, 0}));
  EXPECT_EQ(ParseColor("255,0,0,255,9"), (Color{1, 0, 0, 1}));
  EXPECT_EQ(ParseRect("1,2,3,4"), (RectF{1, 2, 3, 4}));
  EXPECT_EQ(ParseVec2("1"), PointF());
  EXPECT_THROW(ParseVec3("1,x,2"), FormatException);
}

}  // namespace
}  // namespace brothwick
