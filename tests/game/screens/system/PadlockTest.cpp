/*
 * Checks the sentence that tells the player what is still missing before the reviews open. The
 * test rewrites the conditions of two events in the shared tables, the one that opens the lane and
 * the one that opens the reviews, then asks SayWhenOpen about the reviews. FindEvent finds both by
 * the flag that their actions open, so the test depends on no event number.
 */
#include "game/data/DataTables.h"
#include "game/data/FixEvent.h"
#include "game/drawing/LibMath.h"
#include "game/player/EventActions.h"
#include "game/screens/system/Padlock.h"
#include "tests/game/screens/WindowTest.h"

namespace brothwick {
namespace {

using data::FixEvent;

class PadlockTest : public WindowTest {
 protected:
  static FixEvent& FindEvent(EventFlag flag) {
    for (const auto& event : DataTables::GetInstance().eventList_) {
      const auto opens = [&](const Array<int>& action) { return GetOpened(action) == flag; };
      if (std::ranges::any_of(event->moveScript_, opens)) return *event;
    }
    throw Exception(u"Nothing opens it");
  }
};

// Eleven guests have come. Reviews wait for the lane.
TEST_F(PadlockTest, SaysWhatIsMissing) {
  constexpr int kOrMore = Lib::COMPARA_OVER;
  const Array<int> noon = {FixEvent::TERM_HOUR, 12, kOrMore},
                   regulars = {FixEvent::TERM_REGULAR, 3},
                   soup = {FixEvent::TERM_CREATE_SOUP_NUM, 1, kOrMore};
  const auto guests = [](int count) {
    return Array<int>{FixEvent::TERM_GUEST_NUM, count, kOrMore};
  };
  FixEvent& lane = FindEvent(FLAG_MAP_CHANGE);
  // A condition that names the lane's event makes the lane's own conditions count for the reviews
  // too.
  const Array<int> afterLane = {FixEvent::TERM_MOVE_EVENT, lane.id_};
  // With 11 guests, a goal of 80 leaves 69, and a goal of 12 leaves one, who has his own wording
  // and hides the hour. Where the reviews wait for the lane, its 31 guests leave 20, which
  // outweighs the 9 that the reviews lack. A goal of 11 is already met, so just the soup is named.
  const struct {
    const char* name;
    FixEvent::Script lane, reviews;
    StringView text;
  } kCases[] = {{"guests", {guests(5)}, {guests(80)}, u"お客さんがあと69人<br>来たら開きますよ"},
                {"one", {guests(5)}, {guests(12), noon}, u"次のお客さんが<br>来たら開きますよ"},
                {"guests for the lane",
                 {guests(31)},
                 {guests(20), afterLane},
                 u"お客さんがあと20人<br>来たら開きますよ"},
                {"regulars",
                 {guests(5), regulars},
                 {guests(5), afterLane},
                 u"常連さんがふえたら<br>開きますよ"},
                {"guests and a soup",
                 {guests(5)},
                 {soup, guests(14)},
                 u"お客さんあと3人と、<br>手作りスープで開きますよ"},
                {"a soup", {guests(5)}, {soup, guests(11)}, u"スープを手作りしたら<br>開きますよ"},
                {"time", {guests(5)}, {noon}, u"もう少しの辛抱です"}};
  game_.player_->count_[COUNT_GUEST_NUM] = 11;
  for (const auto& test : kCases) {
    // Both scripts are replaced in each pass, so no case inherits a condition from the one before.
    lane.termScript_ = test.lane;
    FindEvent(FLAG_REVIEW_OPEN).termScript_ = test.reviews;
    EXPECT_EQ(SayWhenOpen(FLAG_REVIEW_OPEN), test.text) << test.name;
  }
}

}  // namespace
}  // namespace brothwick
