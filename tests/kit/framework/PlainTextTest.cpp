/*
 * Compares the removal of all tags with the removal of position tags alone.
 */
#include <gtest/gtest.h>

#include "kit/framework/PlainText.h"

namespace brothwick {
namespace {

TEST(PlainText, HasNoTags) {
  const struct {
    StringView text, plain, unplaced;
  } cases[] = {
      {u"<co=ff0000>a</co><br>b", u"ab", u"<co=ff0000>a</co><br>b"},
      {u"<po=cb>a</po>", u"a", u"a"},
      {u"<si=20><st=1><bl=3><bo=0,0,0>a</bo><pic=sun,∞>", u"a",
       u"<si=20><st=1><bl=3><bo=0,0,0>a</bo><pic=sun,∞>"},
      {u"<0> < 5 <b>", u"<0> < 5 <b>", u"<0> < 5 <b>"},
  };
  for (const auto& [text, plain, unplaced] : cases) {
    EXPECT_EQ(RemoveTag(text), plain);
    EXPECT_EQ(RemovePositionTag(text), unplaced);
  }
}

}  // namespace
}  // namespace brothwick
