/*
 * Checks when the next talk may begin, by the ticks that have passed without one. Play passes
 * quiet ticks and Stop passes one during which a window is open; both go to the same pace. The
 * hour in the shared game date decides whether ticks count and whether a talk may begin, so the
 * tests set it back to ten after each change.
 */
#include "game/company/TalkPace.h"
#include "game/data/GameDate.h"
#include "tests/game/SmallCompany.h"

namespace brothwick {
namespace {

class TalkPaceTest : public SmallCompany {
 protected:
  TalkPaceTest() { game_.date_.second = 10 * TIME_HOUR; }

  void Play(int ticks) {
    for (int tick = 0; tick < ticks; tick++) pace_.PassTick(false);
  }
  void Stop() { pace_.PassTick(true); }

  TalkPace pace_;
};

TEST_F(TalkPaceTest, EachKindWaitsForItsTurn) {
  const struct {
    const char* name;
    TalkPace::Kind kind;
    int pause;
  } cases[] = {{"a finished plan", TalkPace::SUCCESS, 200},
               {"the story", TalkPace::STORY, 300},
               {"a guest", TalkPace::GUEST_STORY, 1600}};
  for (const auto& c : cases) {
    EXPECT_TRUE(TalkPace::AfterRest().IsTurnOf(c.kind)) << c.name;
    // Starts the count from zero, or the ticks of the kind before would shorten this pause.
    pace_ = {};
    Play(c.pause - 1);
    EXPECT_FALSE(pace_.IsTurnOf(c.kind)) << c.name;
    game_.date_.second = 2 * TIME_HOUR;
    Play(100);
    game_.date_.second = 10 * TIME_HOUR;
    EXPECT_FALSE(pace_.IsTurnOf(c.kind)) << c.name << ": nights don't count";
    Play(1);
    EXPECT_TRUE(pace_.IsTurnOf(c.kind)) << c.name;
    game_.date_.second = 22 * TIME_HOUR;
    EXPECT_FALSE(pace_.IsTurnOf(c.kind)) << c.name << ": late";
    game_.date_.second = 10 * TIME_HOUR;
  }
}

TEST_F(TalkPaceTest, OneMayJoinAnotherButNeverAThird) {
  Play(50);
  // Three stops without a quiet tick between them are one talk, not three.
  for (int window = 0; window < 3; window++) Stop();
  EXPECT_FALSE(pace_.IsTurnOf(TalkPace::STORY)) << "The first one still talks";
  Play(1);
  EXPECT_TRUE(pace_.IsTurnOf(TalkPace::STORY));
  game_.date_.second = 20 * TIME_HOUR;
  EXPECT_FALSE(pace_.IsTurnOf(TalkPace::STORY)) << "in the evening";
  game_.date_.second = 10 * TIME_HOUR;
  Stop();
  Play(1);
  EXPECT_FALSE(pace_.IsTurnOf(TalkPace::STORY));
  // With the tick before, this makes 199 quiet ticks, one too few to end the row, so the next stop
  // is the third.
  Play(198);
  Stop();  // what can't wait
  EXPECT_EQ(pace_.GetStopsInARow(), 3);
  Play(1);
  EXPECT_FALSE(pace_.IsTurnOf(TalkPace::SUCCESS));
  // This time 1 + 199 = 200 quiet ticks have passed, and the count begins again at 1.
  Play(199);
  Stop();
  EXPECT_EQ(pace_.GetStopsInARow(), 1);
}

}  // namespace
}  // namespace brothwick
