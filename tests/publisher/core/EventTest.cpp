/*
 * Checks that handlers may drop and add subscriptions while a notification is under way: one
 * dropped before its turn is skipped in that same round, and one added waits for the next round.
 */
#include <gtest/gtest.h>
#include <string>

#include "publisher/core/Event.h"

namespace brothwick {
namespace {

TEST(EventTest, HandlersMayComeAndGoMeanwhile) {
  Event<int> soup;
  std::string heard;
  Event<int>::Subscription second, late;
  const auto first = soup.Subscribe([&](int bowls) {
    heard += "first " + std::to_string(bowls) + ", ";
    if (bowls == 2) second.reset();
    if (!late) late = soup.Subscribe([&](int) { heard += "late, "; });
  });
  second = soup.Subscribe([&](int) { heard += "second, "; });
  soup.Notify(1);
  EXPECT_EQ(heard, "first 1, second, ");
  soup.Notify(2);
  EXPECT_EQ(heard, "first 1, second, first 2, late, ");
}

}  // namespace
}  // namespace brothwick
