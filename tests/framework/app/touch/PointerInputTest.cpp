/*
 * Checks how the touches of a frame are turned into motion events. The test sets the fingers of a
 * pretended phone, reads touches and mouse once, and gets the reports as a string. Each report is
 * the action, a colon and the ids of the fingers in it.
 */
#include <gtest/gtest.h>

#include "framework/app/touch/PointerInput.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

// A phone, whose fingers the test moves.
class Phone : public TestHost {
 public:
  class TouchScreen : public host::InputState {
   public:
    // The span points into the vector, which therefore must not change while it is being read.
    std::span<const host::Touch> GetTouches() override { return touches; }
    std::vector<host::Touch> touches;
  };
  TouchScreen& GetInput() override { return screen; }
  TouchScreen screen;
};

class PointerInputTest : public testing::Test {
 protected:
  // Each report as its action and the fingers in it.
  std::string Read(std::vector<host::Touch> touches) {
    host.screen.touches = std::move(touches);
    reports.clear();
    input.ReadTouches();
    input.ReadMouse();
    return reports;
  }

  // The members are built in this order: the host has to exist before the input, and so does the
  // string to which the input's callback adds.
  Phone host;
  std::string reports;
  PointerInput input{[this](const MotionEvent& event) {
    reports += (reports.empty() ? "" : ", ") + std::to_string(event.action) + ":";
    for (const MotionEvent::Pointer& finger : event.pointers) reports += std::to_string(finger.id);
  }};
};

host::Touch Finger(int id, host::TouchPhase phase) { return {.finger = id, .phase = phase}; }

TEST_F(PointerInputTest, ReportsFingersOneByOne) {
  using enum host::TouchPhase;
  // All cases go through the same input one after another. Within a frame new fingers are reported
  // first, then moves, then fingers that leave, the last finger before the first. A move names
  // only the finger that moved, and a resting finger gives no report.
  const struct {
    const char* happens;
    std::vector<host::Touch> touches;
    const char* reports;
  } kCases[] = {
      {"one comes", {Finger(0, Began)}, "0:0"},
      {"two come", {Finger(0, Began), Finger(1, Began)}, "0:0, 517:1"},
      {"one comes while one moves", {Finger(0, Moved), Finger(1, Began)}, "517:1, 2:0"},
      {"one rests", {Finger(0, Stationary)}, ""},
      {"one leaves while one moves", {Finger(0, Moved), Finger(1, Ended)}, "2:0, 518:1"},
      {"two leave", {Finger(0, Ended), Finger(1, Ended)}, "518:1, 1:0"},
      {"one is taken away", {Finger(0, Canceled)}, "3:0"},
  };
  for (const auto& test : kCases) EXPECT_EQ(Read(test.touches), test.reports) << test.happens;
}

TEST_F(PointerInputTest, IgnoresWhatIsHeldAfterACancel) {
  using enum host::TouchPhase;
  Read({Finger(0, Began)});
  input.Cancel();
  // The finger is still on the screen, but neither its move nor its end may be reported. Only a
  // new touch counts again, even if it has the same id.
  EXPECT_EQ(Read({Finger(0, Moved)}), "");
  EXPECT_EQ(Read({Finger(0, Ended)}), "");
  EXPECT_EQ(Read({}), "");
  EXPECT_EQ(Read({Finger(0, Began)}), "0:0");
}

}  // namespace
}  // namespace brothwick
