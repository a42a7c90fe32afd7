/*
 * Checks two texts: a time span in hours, minutes and seconds, and which soups suit noodles of a
 * given water ratio.
 */
#include <gtest/gtest.h>

#include "kit/game/MoreTexts.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

TEST(MoreTextsTest, TellsHowLongItTakes) {
  // Leading parts that are zero are left out, so 59 has no minutes and 60 has. Hours are not
  // padded and go past 99; a negative span reads as 0.
  const struct {
    int64_t seconds;
    const char16_t* text;
  } cases[] = {{-10, u"00秒"},
               {59, u"59秒"},
               {60, u"01分00秒"},
               {65, u"01分05秒"},
               {3600, u"1時間00分00秒"},
               {3661, u"1時間01分01秒"},
               {360'000, u"100時間00分00秒"}};
  for (const auto& c : cases) EXPECT_EQ(Lib::GetTimeStr(c.seconds), c.text);
}

TEST(MoreTextsTest, TellsWhichSoupsSuitTheWater) {
  const TestHost host;
  // 32 and 33 lie on either side of a limit.
  const struct {
    int ratio;
    const char16_t* text;
  } cases[] = {{20, u"薄いｽｰﾌﾟにとてもよく合う"},
               {32, u"薄いｽｰﾌﾟに合う"},
               {33, u"安定した割合"},
               {41, u"安定した割合"},
               {46, u"濃いｽｰﾌﾟによく合う"},
               {50, u"濃いｽｰﾌﾟにとてもよく合う"}};
  for (const auto& c : cases) EXPECT_EQ(Lib::GetWaterRatioEffect(c.ratio), c.text) << c.ratio;
}

}  // namespace
}  // namespace brothwick
