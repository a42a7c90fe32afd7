/*
 * Checks how a reminder's time becomes the delay handed to the platform SDK, whose test double
 * records each call as text. The title comes from the word table.
 */
#include <gmock/gmock.h>

#include "kit/publisher/NotificationSDK.h"
#include "tests/publisher/net/SessionTest.h"

namespace brothwick {
namespace {

TEST(NotificationSDKTest, RemindsAfterSoManySeconds) {
  const TestHost host;
  WordConfig words;
  words.Load(XmlElement::Parse(AsBytes("<Items><a ID='400902' CN='Soup'/></Items>")));
  TestSdk sdk;
  const Globals globals{.sdk = &sdk};
  const int64_t now = JCalendar().GetTimeInMillis();
  // Delays are cut towards zero: 59900 gives 59 and -500 gives 0. Past times are still passed on,
  // as -2 shows.
  for (const int milliseconds : {59900, -500, -2000}) {
    const JCalendar time(now + milliseconds, JTimeZone::GetDefault());
    NotificationSDK::NotificationMessage(globals, words, u"It boils", time);
  }
  EXPECT_THAT(sdk.calls,
              testing::ElementsAre("_LocalPush 59@Soup@It boils", "_LocalPush 0@Soup@It boils",
                                   "_LocalPush -2@Soup@It boils"));
  NotificationSDK::NotificationMessage(globals, words, u"It boils", 23);
  // 50400 seconds are 14 hours, the way from 09:00 on the host's clock to 23:00. Hour 24 is
  // refused.
  EXPECT_EQ(sdk.calls.back(), "_LocalPush 50400@Soup@It boils");
  EXPECT_THROW(NotificationSDK::NotificationMessage(globals, words, u"", 24), ArgumentException);
}

}  // namespace
}  // namespace brothwick
