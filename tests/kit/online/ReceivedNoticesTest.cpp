/*
 * Checks that notices are stored for later runs of the program and can be removed by their
 * position.
 */
#include <gtest/gtest.h>

#include "kit/online/ReceivedNotices.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

TEST(ReceivedNoticesTest, OutliveTheProgram) {
  const TestHost host;
  // Reads through a new object each time, so it sees what was stored and not what notices holds in
  // memory.
  const auto getAll = [] {
    const ReceivedNotices notices;
    std::vector<String> texts(notices.GetValuesNum());
    for (int i = 0; i < notices.GetValuesNum(); i++) texts[i] = *notices.GetValue(i);
    return texts;
  };
  ReceivedNotices notices;
  // A line break becomes a blank, and an empty text is skipped.
  notices.UpdateValues(std::array<String, 2>{u"a visit", u"soup\nis ready"});
  notices.UpdateValues(std::array<String, 2>{u"", u"a gift"});
  EXPECT_EQ(getAll(), (std::vector<String>{u"a visit", u"soup is ready", u"a gift"}));
  // Positions refer to the list before the call: the repeated 0 removes one notice, and 7 and -1
  // are ignored.
  notices.RemoveValues(std::array{0, 0, 7, -1});
  EXPECT_EQ(getAll(), (std::vector<String>{u"soup is ready", u"a gift"}));
  EXPECT_EQ(notices.GetValue(9), std::nullopt);
  notices.ClearValues();
  EXPECT_TRUE(getAll().empty());
}

}  // namespace
}  // namespace brothwick
