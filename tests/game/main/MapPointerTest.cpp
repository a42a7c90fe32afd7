/*
 * Drives the map pointer frame by frame with keys, fingers and pinches, and checks where the
 * cursor and the camera end up. The pointer works on the fixture's own cursor and camera, so tests
 * read the result from there. Touch merely reports an event; time passes in Run, where held keys,
 * the run-on of a thrown map and the lingering of a tap take their course.
 */
#include <gtest/gtest.h>

#include "framework/app/Canvas.h"
#include "framework/app/touch/TouchEvent.h"
#include "game/main/MapPointer.h"
#include "runtime/compat/JThread.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

class MapPointerTest : public testing::Test {
 protected:
  static constexpr Point kStart{1000, 1000};

  MapPointerTest() {
    host.Start(game);
    camera.SetScene({{0, 0, 2000, 2000}, {240, 215}, 60});
    // Hands over the member itself: the pointer moves it from now on.
    pointer.SetMap(cursor);
  }

  // Keys are decided before the cursor moves, because the move goes by their state in this frame.
  // 50 milliseconds are a frame of normal length.
  void Run(int frames, int milliseconds = 50) {
    for (int i = 0; i < frames; i++) {
      JThread::Sleep(milliseconds);
      Canvas::GetInstance().DecideKeyState();
      pointer.MoveCursor();
    }
  }

  void Touch(TouchEvent::Type type, Point at, Point way = {}) {
    const TouchEvent event{.type = type, .x = at.X, .y = at.Y, .dx = way.X, .dy = way.Y};
    if (type == TouchEvent::TYPE_DOWN) pointer.TouchDown(event);
    if (type == TouchEvent::TYPE_GRID_DRAG) pointer.TouchDrag(event);
    if (type == TouchEvent::TYPE_UP) pointer.TouchUp(event);
  }

  // In steps of that size, one a frame.
  Point Drag(Point from, Point step, int steps) {
    // The finger stays down at the end. The place returned is where a test can lift it.
    Touch(TouchEvent::TYPE_DOWN, from);
    for (int i = 0; i < steps; i++) {
      from = from + step;
      Touch(TouchEvent::TYPE_GRID_DRAG, from, step);
      Run(1);
    }
    return from;
  }

  TestHost host;
  TestGame game;
  MapCamera camera;
  // Declared after the camera, which it is built from.
  MapPointer pointer{camera};
  Point cursor = kStart;
};

// The longer a key is held; and when frames take twice as long, each step is twice as wide.
TEST_F(MapPointerTest, KeysMoveTheCursorFasterAndFaster) {
  // At 50 milliseconds a key moves 3 pixels in each of the first 4 frames, 6 in the next 17 and 12
  // after that: 23 frames make 12 + 102 + 24 = 138. Two keys together go two pixels across for one
  // down. Frames of 500 milliseconds still count as 100, and those of 10 still move a full step.
  const struct {
    const char* name;
    int keys, milliseconds, frames;
    Point way;
  } kCases[] = {
      {"at first", KEY_RIGHT, 50, 4, {4 * 3, 0}},
      {"then", KEY_RIGHT, 50, 21, {4 * 3 + 17 * 6, 0}},
      {"at last", KEY_RIGHT, 50, 23, {4 * 3 + 17 * 6 + 2 * 12, 0}},
      {"along a row of the map", KEY_UP | KEY_RIGHT, 50, 5, {4 * 4 + 8, -(4 * 2 + 4)}},
      {"down the other one", KEY_DOWN | KEY_LEFT, 50, 1, {-4, 2}},
      {"slow frames", KEY_DOWN, 100, 12, {0, 2 * 6 + 9 * 12 + 24}},
      {"as slow as it gets", KEY_LEFT, 500, 2, {-2 * 6, 0}},
      {"quick frames", KEY_UP, 10, 2, {0, -2 * 3}},
  };
  Canvas& canvas = Canvas::GetInstance();
  for (const auto& test : kCases) {
    // A frame without keys, so that the time the last key was held does not count for the next.
    Run(1, test.milliseconds);
    pointer.SetCursor(kStart);
    canvas.KeyDown(test.keys);
    Run(test.frames, test.milliseconds);
    canvas.KeyUp(test.keys);
    EXPECT_EQ(cursor - kStart, test.way) << test.name;
    EXPECT_EQ(camera.GetMiddle(), cursor) << test.name;
  }
}

TEST_F(MapPointerTest, TheMapFollowsTheFingerAtAnySize) {
  constexpr Point kFinger{120, 120}, kStep{1, -1};
  constexpr int kSlip = 3, kSteps = 60;
  for (const int pinch : {-60, 0, 120}) {
    // Down to the smallest scale first, so that each pass starts from the same size.
    pointer.Pinch(-200);
    pointer.Pinch(60 + 60 + pinch);
    pointer.SetCursor(kStart);
    Drag(kFinger, kStep, kSteps);
    // Two diagonal steps are still within the slip, the third is 4.2 pixels off and moves the map.
    // So 60 - 3 + 1 = 58 steps count: 58 pixels of the map at scale 100, and 29 at 200.
    const int way = (kSteps - kSlip + 1) * 100 / camera.GetScale();
    // The cursor goes against the finger, as the map is pulled along under it.
    EXPECT_EQ(kStart - cursor, (Point{way, -way})) << camera.GetScale();
  }
}

TEST_F(MapPointerTest, OnlyAMapThatIsThrownRunsOn) {
  Point finger = Drag({200, 100}, {-10, 0}, 5);
  Point released = cursor;
  Touch(TouchEvent::TYPE_UP, finger);
  Run(20);
  // 22 pixels in all, less from frame to frame, and 20 frames are enough for it to come to rest.
  EXPECT_EQ(cursor - released, (Point{10 + 5 + 4 + 1 + 1 + 1, 0}));

  finger = Drag({200, 100}, {-10, 0}, 5);
  // The finger rests for two frames before it is lifted, and that takes away the throw.
  Run(2);
  released = cursor;
  Touch(TouchEvent::TYPE_UP, finger);
  Run(20);
  EXPECT_EQ(cursor, released);
}

TEST_F(MapPointerTest, ADragIsNeverATap) {
  constexpr Point kFinger{100, 100};
  Touch(TouchEvent::TYPE_DOWN, kFinger);
  Touch(TouchEvent::TYPE_GRID_DRAG, kFinger + Point{3, 0}, {3, 0});
  EXPECT_TRUE(pointer.IsTap());
  Touch(TouchEvent::TYPE_GRID_DRAG, kFinger + Point{4, 0}, {1, 0});
  // Back where it began, but once the finger was 4 pixels off, the touch remains a drag.
  Touch(TouchEvent::TYPE_GRID_DRAG, kFinger, {-4, 0});
  EXPECT_FALSE(pointer.IsTap());
}

TEST_F(MapPointerTest, ATouchCountsUntilTheMapMoves) {
  constexpr int kLinger = 40;
  constexpr Point kPlace{950, 980};
  const auto tap = [&] {
    // Touches come in window coordinates, while PointAt takes a place on the map.
    Touch(TouchEvent::TYPE_DOWN, camera.ToWindow(kPlace));
    pointer.PointAt(kPlace);
    Touch(TouchEvent::TYPE_UP, camera.ToWindow(kPlace));
  };
  tap();
  // Still active after 39 frames, and no longer after the 40th. The place itself is kept until the
  // map moves.
  Run(kLinger - 1);
  EXPECT_TRUE(pointer.IsActive());
  Run(1);
  EXPECT_FALSE(pointer.IsActive()) << "it is still shown";
  EXPECT_EQ(pointer.GetDrugPos(), kPlace);
  Drag({100, 100}, {10, 0}, 2);
  EXPECT_EQ(pointer.GetDrugPos(), cursor);

  tap();
  Canvas::GetInstance().KeyDown(KEY_RIGHT);
  Run(1);
  EXPECT_EQ(pointer.GetDrugPos(), cursor);
}

TEST_F(MapPointerTest, ATapIsWhereTheRestBegins) {
  constexpr Point kPlace{950, 980};
  // A tap puts the cursor on the place and leaves the view alone. Keys go on from the place and
  // take the view along, aiming brings the view to it, and a pinch brings the cursor back to the
  // middle.
  const struct {
    const char* name;
    std::function<void()> act;
    Point cursor, middle;
  } kCases[] = {
      {"nothing", [] {}, kPlace, kStart},
      {"keys",
       [&] {
         Canvas::GetInstance().KeyClick(KEY_RIGHT);
         Run(1);
       },
       kPlace + Point{3, 0}, kPlace + Point{3, 0}},
      {"building", [&] { pointer.SetAiming(true); }, kPlace, kPlace},
      {"another size of the map", [&] { pointer.Pinch(60); }, kStart, kStart},
  };
  for (const auto& test : kCases) {
    // An earlier case may have left aiming on, and then PointAt would not start from the same
    // state.
    pointer.SetAiming(false);
    pointer.SetCursor(kStart);
    pointer.PointAt(kPlace);
    test.act();
    EXPECT_EQ(cursor, test.cursor) << test.name;
    EXPECT_EQ(camera.GetMiddle(), test.middle) << test.name;
  }
}

}  // namespace
}  // namespace brothwick
