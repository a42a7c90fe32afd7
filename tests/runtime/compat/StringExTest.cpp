/*
 * Checks that comparison ignores case beyond ASCII, yet still counts a trailing space.
 */
#include <gtest/gtest.h>

#include "runtime/compat/StringEx.h"

namespace brothwick {
namespace {

TEST(StringEx, IgnoresCaseInEveryScript) {
  EXPECT_TRUE(StringEx::EqualsIgnoreCase(u"Ramen É", u"rAMEN é"));
  EXPECT_FALSE(StringEx::EqualsIgnoreCase(u"ramen", u"ramen "));
}

}  // namespace
}  // namespace brothwick
