/*
 * Checks that log levels are put into the address of the script they were set for, and that a text
 * comes back from its hidden form.
 */
#include <gtest/gtest.h>

#include "kit/online/HiddenText.h"
#include "kit/online/LogLevels.h"

namespace brothwick {
namespace {

TEST(LogLevelsTest, BelongToTheirScript) {
  LogLevels levels;
  levels.SetLogLevel(u"gamedata", LogLevels::kUsual, LogLevels::kUsual, LogLevels::kUsual);
  // The levels are joined as one number, so 0, 1, 0 gives 10 without the leading zero. Nothing is
  // set for time.php, whose address stays as it is.
  levels.SetLogLevel(u"login", 0, 1, 0);
  const std::pair<StringView, StringView> cases[] = {
      {u"https://a/gamedata.php?_1=x&log=222&pkg=b", u"https://a/gamedata.php?_1=x&log=223&pkg=b"},
      {u"https://a/login.php?_1=x&log=222", u"https://a/login.php?_1=x&log=10"},
      {u"https://a/time.php?_1=x&log=222", u"https://a/time.php?_1=x&log=222"}};
  for (const auto& [url, expected] : cases) EXPECT_EQ(levels.Apply(url), expected);
}

TEST(HiddenTextTest, ComesBack) {
  // Encode gives decimal numbers in a text, while Decode takes the numbers themselves.
  EXPECT_EQ(HiddenText::Encode(u"麺"), u"29,19,109,104");
  EXPECT_EQ(HiddenText::Decode({29, 19, 109, 104}), u"麺");
}

}  // namespace
}  // namespace brothwick
