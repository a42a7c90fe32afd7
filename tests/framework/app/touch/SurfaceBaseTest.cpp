/*
 * Sends pointer events to a surface with touch areas and checks which touch events come out, in
 * which order and with which distances. Each frame registers the areas again, passes the pointer
 * events to the surface manager and lets it handle them; the surface keeps what it receives. State
 * lasts from frame to frame, so tests that go on to another gesture release the pointer first.
 */
#include <gtest/gtest.h>

#include "framework/app/touch/SurfaceBase.h"
#include "framework/app/touch/SurfaceManagerBase.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

using enum MotionEvent::Action;
using enum TouchOption::Flags;

class Surface : public SurfaceBase {
 public:
  bool IsGameSurface() const override { return true; }
  void Draw(Graphics&) override {}
  void OnTouchEvent(const TouchEvent& event) override { events.push_back(event); }

  std::vector<TouchEvent> events;
};

class SurfaceManager : public SurfaceManagerBase {
 public:
  void AdjustSurfaceLayout() override {}
};

using Frame = std::vector<MotionEvent>;
using Events = std::vector<std::string>;

// The default y lies within the usual area, so most tests need to move only along x.
MotionEvent Mouse(int action, float x, float y = 120) {
  return {.action = action, .pointers = {{.x = x, .y = y}}, .isMousePointer = true};
}

MotionEvent Fingers(int action, float x1, float x2) {
  return {.action = action,
          .pointers = {{.id = 0, .x = x1, .y = 120}, {.id = 1, .x = x2, .y = 120}},
          .isMousePointer = true};
}

// The area reaches from 100 up to, but not including, 150: a pointer at 149 is inside and one at
// 150 has left.
TouchComponent Area(int id, int flag = 0) {
  return {.id = id, .area = {100, 100, 50, 50}, .option = TouchOption(flag)};
}

class SurfaceBaseTest : public testing::Test {
 protected:
  SurfaceBaseTest() {
    surface.SetSize(720, 840);
    surfaces.GetSurfaceList().AddElement(&surface);
  }

  // The areas are drawn anew, the pointer does its part, and the next update handles both.
  std::string RunFrame(const Frame& frame) {
    // Only the events of the latest frame are kept, so after several frames a test sees those of
    // the last one.
    surface.events.clear();
    surfaces.ClearTouchComponent();
    surfaces.BeginTouchRegist();
    for (const TouchComponent& area : areas) surface.AddTouchComponent(area);
    for (const MotionEvent& event : frame) surfaces.OnReceiveTouchEvent(event);
    surfaces.DoEvents();

    std::string names;
    for (const TouchEvent& event : surface.events) {
      // The text up to the type has 16 characters. What is left is cut after its first space and
      // joined with the id of the area, as in "DOWN 1".
      const std::string name = ToUtf8(event.ToString()).substr(16);  // after "TouchEvent:TYPE_"
      if (!names.empty()) names += ", ";
      names += name.substr(0, name.find(' ') + 1) + std::to_string(event.component->id);
    }
    return names;
  }

  Events Run(const std::vector<Frame>& frames) {
    Events events;
    for (const Frame& frame : frames) events.push_back(RunFrame(frame));
    return events;
  }

  TestHost host;
  Surface surface;
  SurfaceManager surfaces;
  std::vector<TouchComponent> areas{Area(1)};
};

TEST_F(SurfaceBaseTest, TellsWhatTheFingerDid) {
  // A press that moves 14 units is still a click, while 15 make it a drag. A tap within one frame
  // gives neither ENTER nor ON. Once a held touch leaves its area it is LOST: coming back brings
  // ENTER and MOVE, but no more DRAG. A finger that slides on from outside never went down on the
  // area, so it gets no DOWN, CLICK or LOST.
  const struct {
    const char* gesture;
    std::vector<Frame> frames;
    Events events;
  } kCases[] = {
      {"tap within a frame",
       {{Mouse(ACTION_DOWN, 120), Mouse(ACTION_UP, 120)}},
       {"DOWN 1, CLICK 1, UP 1, LEAVE 1, LOST 1"}},
      {"tap",
       {{Mouse(ACTION_DOWN, 120)}, {}, {Mouse(ACTION_UP, 120)}},
       {"ENTER 1, ON 1, DOWN 1", "ON 1", "CLICK 1, UP 1, LEAVE 1, LOST 1"}},
      {"release 14 units away",
       {{Mouse(ACTION_DOWN, 120)}, {Mouse(ACTION_UP, 134)}},
       {"ENTER 1, ON 1, DOWN 1", "CLICK 1, UP 1, LEAVE 1, LOST 1"}},
      {"release 15 units away",
       {{Mouse(ACTION_DOWN, 120)}, {Mouse(ACTION_UP, 135)}},
       {"ENTER 1, ON 1, DOWN 1", "DRAG 1, UP 1, LEAVE 1, LOST 1"}},
      {"drag out, back in and on",
       {{Mouse(ACTION_DOWN, 120)},
        {Mouse(ACTION_MOVE, 130)},
        {Mouse(ACTION_MOVE, 150)},
        {Mouse(ACTION_MOVE, 149)},
        {Mouse(ACTION_MOVE, 148)}},
       {"ENTER 1, ON 1, DOWN 1", "DRAG 1, ON 1", "LEAVE 1, LOST 1", "ENTER 1, ON 1",
        "MOVE 1, ON 1"}},
      {"slide on from outside",
       {{Mouse(ACTION_DOWN, 99)}, {Mouse(ACTION_MOVE, 100)}, {Mouse(ACTION_UP, 100)}},
       {"", "ENTER 1, ON 1", "UP 1, LEAVE 1"}},
  };
  for (const auto& test : kCases) {
    EXPECT_EQ(Run(test.frames), test.events) << test.gesture;
    // Some gestures end with the button still down, which would carry over into the next case.
    RunFrame({Mouse(ACTION_UP, 0)});
  }
}

TEST_F(SurfaceBaseTest, AsksTheMostImportantAndNewestAreaFirst) {
  const Frame tap{Mouse(ACTION_DOWN, 120)};
  areas = {Area(1), Area(2)};
  // Among equals the area registered last wins.
  EXPECT_EQ(RunFrame(tap), "ENTER 2, ON 2, DOWN 2");
  RunFrame({Mouse(ACTION_UP, 0)});
  areas = {Area(1, FLAG_TOP_PRIORITY), Area(2, FLAG_MAX_PRIORITY), Area(3)};
  EXPECT_EQ(RunFrame(tap), "ENTER 1, ON 1, DOWN 1");
  RunFrame({Mouse(ACTION_UP, 0)});
  // The lowest priority puts area 3 last although it is the newest. Area 2 comes first and lets
  // the touch through to area 1, which keeps it, so area 3 hears nothing.
  areas = {Area(1), Area(2, FLAG_THROUGH), Area(3, FLAG_MIN_PRIORITY)};
  EXPECT_EQ(RunFrame(tap), "ENTER 2, ON 2, ON 1, DOWN 2, ENTER 1, DOWN 1");
}

TEST_F(SurfaceBaseTest, CancelsAHeldAreaThatIsGone) {
  RunFrame({Mouse(ACTION_DOWN, 120)});
  areas.clear();
  EXPECT_EQ(RunFrame({}), "CANCEL 1, CANCEL 1");  // as touched first and as touched now
  // The cancel has ended the touch, so the late release reaches nobody.
  EXPECT_EQ(RunFrame({Mouse(ACTION_UP, 120)}), "");
}

TEST_F(SurfaceBaseTest, KeepsATouchWithTheKindOfAreaItWentDownOn) {
  TouchComponent other = Area(2, FLAG_SAME_ID);
  // Moves the second area to 200 up to 250, clear of the first, so that 220 lies in it alone. The
  // touch that went down on area 1 still gives it no event in that frame.
  other.area.X = 200;
  areas.push_back(other);
  EXPECT_EQ(Run({{Mouse(ACTION_DOWN, 120)}, {Mouse(ACTION_MOVE, 220)}}),
            (Events{"ENTER 1, ON 1, DOWN 1", "LEAVE 1, LOST 1"}));
  // The host reports no finger and no button: a frame later the touch is forgotten.
  EXPECT_EQ(RunFrame({Mouse(ACTION_MOVE, 221)}), "ENTER 2, ON 2");
}

TEST_F(SurfaceBaseTest, MeasuresDragsAsTheAreaWants) {
  // Wide enough for each of the moves from -30 to 120, so that none of them leaves the area.
  const Rect wide{.X = -100, .Width = 400, .Height = 400};
  const TouchOption::CellGrid cells{.area = {0, 0, 100, 10}, .xcells = 4, .ycells = 1};
  const TouchOption::CellGrid span{
      .area = {0, 0, 70, 10}, .xcells = 7, .ycells = 1, .spanStart = 2, .spanLength = 3};
  // Steps of 10 turn 25 into 2, while 9 is less than a step and stays a plain drag. Four cells in
  // 100 are 25 wide, so 30 lies in cell 1; -30 and 120 fall outside and are held to the first and
  // last cell, 0 and 3. With the span the cells are 10 wide: 45 lies in cell 4 and is told as 2,
  // 55 in cell 5 as 3.
  const struct {
    TouchOption option;
    float to;
    TouchEvent::Type type;
    int dx;
  } kCases[] = {
      {TouchOption(), 25, TouchEvent::TYPE_DRAG, 25},
      {TouchOption::Drag(10, 0), 25, TouchEvent::TYPE_GRID_DRAG, 2},
      {TouchOption::Drag(10, 0), 9, TouchEvent::TYPE_DRAG, 9},
      {TouchOption::Drag(cells), 30, TouchEvent::TYPE_CELL_DRAG, 1},
      {TouchOption::Drag(cells), -30, TouchEvent::TYPE_CELL_DRAG, 0},
      {TouchOption::Drag(cells), 120, TouchEvent::TYPE_CELL_DRAG, 3},
      {TouchOption::Drag(span), 45, TouchEvent::TYPE_CELL_DRAG, 2},
      {TouchOption::Drag(span), 55, TouchEvent::TYPE_CELL_DRAG, 3},
  };
  for (const auto& test : kCases) {
    areas = {{.id = 1, .area = wide, .option = test.option}};
    Run({{Mouse(ACTION_DOWN, 0)}, {Mouse(ACTION_MOVE, test.to)}});
    // The press was a frame earlier and its events are gone, so the first one here belongs to the
    // move.
    EXPECT_EQ(surface.events[0].type, test.type) << test.to;
    EXPECT_EQ(surface.events[0].dx, test.dx) << test.to;
    EXPECT_EQ(surface.events[0].dy, 0) << test.to;
    RunFrame({Mouse(ACTION_UP, 0)});
  }
}

TEST_F(SurfaceBaseTest, MeasuresEachStepOnAGridFromTheLastOne) {
  areas = {{.id = 1, .area = {0, 0, 400, 400}, .option = TouchOption::Drag(10, 0)}};
  // The move to 25 uses up two steps and leaves the grid at 20. At 29 only 9 units have been
  // added, so a plain drag is told with its whole distance from the press. At 30 the next step is
  // full and counts as 1, not as 3.
  Run({{Mouse(ACTION_DOWN, 0)}, {Mouse(ACTION_MOVE, 25)}, {Mouse(ACTION_MOVE, 29)}});
  EXPECT_EQ(surface.events[0].type, TouchEvent::TYPE_DRAG);
  EXPECT_EQ(surface.events[0].dx, 29);
  RunFrame({Mouse(ACTION_MOVE, 30)});
  EXPECT_EQ(surface.events[0].type, TouchEvent::TYPE_GRID_DRAG);
  EXPECT_EQ(surface.events[0].dx, 1);
}

TEST_F(SurfaceBaseTest, FollowsTwoFingers) {
  // One unit of the surface is now two of the screen, so an area of 360 by 420 covers all of its
  // 720 by 840.
  surface.SetScaleRatio(200);
  areas = {{.id = 1, .area = {0, 0, 360, 420}}};
  constexpr int kSecondDown = ACTION_POINTER_DOWN | 256, kSecondUp = ACTION_POINTER_UP | 256;
  EXPECT_EQ(Run({{Mouse(ACTION_DOWN, 100), Fingers(kSecondDown, 100, 200)},
                 {Fingers(ACTION_MOVE, 100, 220)}}),
            (Events{"", "ENTER 1, ON 1, PINCH 1"}));
  // The fingers went from 100 to 120 units apart on the screen, which is 20 there and 10 on the
  // surface.
  EXPECT_EQ(surface.events.back().pinch, 10);  // in units of the surface
  EXPECT_EQ(RunFrame({Fingers(ACTION_MOVE, 90, 220)}), "MOVE 1, ON 1, PINCH 1");
  EXPECT_EQ(RunFrame({Fingers(kSecondUp, 90, 220)}), "LEAVE 1");
  EXPECT_EQ(RunFrame({Fingers(ACTION_MOVE, 0, 300)}), "ENTER 1, ON 1");  // a new pinch begins
  RunFrame({Mouse(ACTION_UP, 0)});
  // Both events come in one frame: the first sets the distance to start from, and the second
  // already changes it, so the start and the pinch are told together.
  EXPECT_EQ(RunFrame({Fingers(kSecondDown, 100, 600), Fingers(kSecondDown, 100, 800)}),
            "PINCH_START 1, PINCH 1");  // as the wheel does: nothing is pressed
}

}  // namespace
}  // namespace brothwick
