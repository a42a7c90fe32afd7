/*
 * Feeds the step counter a clock that moves only when a test moves it, then adds up the steps it
 * asks for. InitFpsBoost comes first, CheckFpsBoost follows each change of the time, and
 * GetFpsSkipNum tells how many steps a frame gets.
 */
#include <gtest/gtest.h>
#include <numeric>

#include "game/drawing/LibFpsBoost.h"
#include "host/Clock.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

class SlowHost : public TestHost, public host::Clock {
 public:
  host::Clock& GetClock() override { return *this; }
  int64_t Now() override { return elapsed; }
  int64_t Elapsed() override { return elapsed; }
  void SetTargetFrameRate(int) override {}

  int64_t elapsed = 0;
};

TEST(LibFpsBoost, RunsAsManyStepsAsTheMachineOwes) {
  const struct {
    int framesASecond, frames, steps;
  } cases[] = {
      {20, 10, 10},  // at full speed
      {16, 16, 18},  // two of them twice
      {10, 10, 20},
  };
  for (const auto& c : cases) {
    SlowHost host;
    Lib::InitFpsBoost();
    for (int frame = 0; frame < c.framesASecond * 6; frame++) {
      // The division drops its remainder, so one millisecond is added: 51 at 20 frames a second,
      // 63 at 16, 101 at 10.
      host.elapsed += 1000 / c.framesASecond + 1;
      Lib::CheckFpsBoost();
    }
    int steps = 0;
    for (int frame = 0; frame < c.frames; frame++) steps += Lib::GetFpsSkipNum();
    EXPECT_EQ(steps, c.steps) << c.framesASecond;
  }
}

TEST(LibFpsBoost, DoesNotHurryAfterAPause) {
  SlowHost host;
  Lib::InitFpsBoost();
  int steps = 0, frames = 0;
  // The ten seconds of a pause must not be made up: 75 frames give 75 steps.
  for (const int pause : {0, 10'000, 10'000}) {
    host.elapsed += pause;
    for (int frame = 0; frame < 25; frame++, frames++) {
      host.elapsed += 50;
      Lib::CheckFpsBoost();
      steps += Lib::GetFpsSkipNum();
    }
  }
  EXPECT_EQ(steps, frames);
}

}  // namespace
}  // namespace brothwick
