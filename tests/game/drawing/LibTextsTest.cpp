/*
 * Checks the grouping of digits in threes, with signs and currency marks around them.
 */
#include <gtest/gtest.h>

#include "game/drawing/LibTexts.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

TEST(LibTexts, GroupsTheDigitsOfMoney) {
  const TestHost host;
  EXPECT_EQ(Lib::Comma(0), u"0");
  EXPECT_EQ(Lib::Comma(-123), u"-123");
  EXPECT_EQ(Lib::Comma(-1234), u"-1,234");
  // The smallest value has no positive counterpart in 64 bits, so it cannot simply be negated.
  EXPECT_EQ(Lib::Comma(INT64_MIN), u"-9,223,372,036,854,775,808");
  EXPECT_EQ(Lib::YEN(1234567), u"1,234,567Ｇ");
  EXPECT_EQ(Lib::YEN(5000, u"\\", Lib::Digits::Plain), u"\\5000");
}

}  // namespace
}  // namespace brothwick
