/*
 * Counts steps to check how long popups, the message bar and the running line last, and which of
 * them wait for others. The counts are exact, so a change of one step in a phase shows up here.
 */
#include <gtest/gtest.h>

#include "game/drawing/Popups.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

using Place = Popups::Place;

struct PopupsTest : testing::Test {
  // How many steps it takes until nothing is left to do.
  template <class IsLeft, class Step>
  static int CountSteps(IsLeft isLeft, Step step) {
    int steps = 0;
    // The limit ends a loop whose condition stays true, so that the test fails instead of hanging.
    for (; isLeft() && steps < 1000; steps++) step();
    return steps;
  }

  TestHost host;
  Popups popups;
};

TEST_F(PopupsTest, EachKindHasItsTime) {
  popups.AddLvupPopup({.customer = 3, .before = {1, 2, 3}, .after = {2, 2, 4}});
  popups.AddPopupCustomerLikeFound(1, 3, u"学生");
  const auto hasLevels = [&] { return !popups.GetLvupPopups().empty(); };
  const auto hasLikes = [&] { return !popups.GetLikePopups().empty(); };
  const auto step = [&] { popups.ProlikePopup(); };

  EXPECT_EQ(CountSteps(hasLevels, step), 21 + 41 + 61);
  ASSERT_TRUE(hasLikes());
  const auto appears = [&] { return popups.GetLikePopups().front().phase < 0; };
  // Had its time run on behind the levels, it would have appeared before these 21 steps.
  EXPECT_EQ(CountSteps(appears, step), 21) << "It has waited";
}

TEST_F(PopupsTest, TheBarWaitsOnTheMap) {
  popups.AddPopup(u"");
  popups.AddPopup(u"");  // said already
  popups.AddLvupPopup({});
  popups.UpdataPopup(Place::Map);
  EXPECT_FALSE(popups.IsPopupShown(Place::Map));
  const auto isShown = [&] { return popups.IsPopupShown(Place::Elsewhere); };
  // All 57 steps are still to come, so the update on the map has used up none.
  EXPECT_EQ(CountSteps(isShown, [&] { popups.UpdataPopup(Place::Elsewhere); }), 13 + 31 + 13);
}

TEST_F(PopupsTest, TheLineRunsThroughItsWindowAndStartsAgain) {
  popups.SetExplainText(u"麺");
  for (int i = 0; i < 20; i++) EXPECT_FALSE(popups.ProExplainText()) << "It is closed";
  popups.ChangeExplainTextMode(Popups::Line::Open);
  const int width = Font().StringWidth(u"麺");
  const auto countRun = [&] {
    // The call that returns true ends the loop without being counted, hence the start at 1.
    int steps = 1;
    while (!popups.ProExplainText() && steps < 1000) steps++;
    return steps;
  };
  // A text of width 12 needs (2060 + 120) / 25 + 1 = 88 steps.
  const int run = (2060 + width * 10) / 25 + 1;
  EXPECT_EQ(countRun(), 4 + run);
  EXPECT_EQ(countRun(), run);
  popups.SetExplainText(u"");
  EXPECT_EQ(countRun(), 1000) << "There is nothing to read";
}

}  // namespace
}  // namespace brothwick
