/*
 * Checks the arithmetic by which the map camera turns a window into a piece of the map. Cameras
 * are given a scene and a pinch, and what they show is compared with figures worked out by hand:
 * the view kept on the map, the middle kept while zooming, the limits of the scale, and the way
 * from window to map and back.
 */
#include <gtest/gtest.h>

#include "game/main/MapCamera.h"

namespace brothwick {
namespace {

// The smallest scale of the lane, in percent.
constexpr int kFar = 60;
constexpr int kFromNormal = 20;  // fingers pull so far before the map follows

MapCamera MakeCamera(const Rect& map, int pinch = 0) {
  MapCamera camera;
  // The scene comes first, as it sets the limits for the pinch.
  camera.SetScene({map, {480, 295}, kFar});
  camera.Pinch(pinch);
  return camera;
}

TEST(MapCameraTest, StaysOnTheMap) {
  // The lane ends at -100 + 1000 = 900 and -50 + 800 = 750.
  constexpr Rect kLane{-100, -50, 1000, 800}, kSmall{-100, -50, 200, 100};
  const struct {
    const char* name;
    Rect map;
    int pinch;
    // The corner asked for and the view's upper left corner that comes of it. A pinch of 120
    // spends 20 on leaving normal size and ends at 200 percent, where the window covers 240 by
    // 147. One of -60 ends at 60 percent and covers 800 by 491. The small map is lower than the
    // window, so its bottom at 50 meets the window's.
    Point corner, view;
  } kCases[] = {
      {"in the middle", kLane, 0, {200, 100}, {200, 100}},
      {"upper left", kLane, 0, {-500, -500}, {-100, -50}},
      {"lower right", kLane, 0, {5000, 5000}, {900 - 480, 750 - 295}},
      {"close", kLane, 120, {5000, 5000}, {900 - 240, 750 - 147}},
      {"far", kLane, -60, {5000, 5000}, {900 - 800, 750 - 491}},
      {"a small map at the lower left", kSmall, 0, {5000, 5000}, {-100, 50 - 295}},
      {"it stays there", kSmall, 0, {-5000, -5000}, {-100, 50 - 295}},
  };
  for (const auto& test : kCases) {
    MapCamera camera = MakeCamera(test.map, test.pinch);
    camera.MoveTo(test.corner);
    const Rect view = camera.GetView(), reach = camera.GetReach();
    EXPECT_EQ((Point{view.X, view.Y}), test.view) << test.name;
    EXPECT_TRUE(reach.Left() <= view.Left() && reach.Top() <= view.Top() &&
                reach.Right() >= view.Right() && reach.Bottom() >= view.Bottom())
        << test.name;
  }
}

TEST(MapCameraTest, ZoomLeavesTheMiddleWhereItIs) {
  MapCamera camera = MakeCamera({0, 0, 3000, 3000});
  camera.MoveTo({1000, 1000});
  const Point middle = camera.GetMiddle();
  // In, back, out and back again, each way past the limit or the rest at normal size.
  for (const int way : {1, -1, -1, 1}) {
    for (int i = 0; i < 120; i++) {
      camera.Pinch(way);
      ASSERT_EQ(camera.GetMiddle(), middle) << camera.GetScale();
    }
  }
  camera.Pinch(kFromNormal + 100);
  // The middle is still 1240, 1147. Half of 240 and of 147, rounded down, are 120 and 73, which
  // gives 1120 and 1074.
  EXPECT_EQ(camera.GetView(), (Rect{1120, 1074, 240, 147}));
}

TEST(MapCameraTest, FingersPullALittleToLeaveNormalSize) {
  const struct {
    int pinch, scale;
  } kCases[] = {{0, 100},   {kFromNormal, 100},  {kFromNormal + 1, 101}, {500, 200},
                {-500, 60}, {-kFromNormal, 100}, {-kFromNormal - 1, 99}};
  for (const auto& test : kCases) {
    EXPECT_EQ(MakeCamera({0, 0, 900, 900}, test.pinch).GetScale(), test.scale) << test.pinch;
  }
}

// The street is never seen from as far as the lane. There a pinch begins from what is seen; without
// one the lane looks as the player has left it.
TEST(MapCameraTest, AnotherMapMayBeSeenFromNearerOnly) {
  const MapCamera::Scene street{{0, 0, 480, 295}, {480, 295}};
  const MapCamera::Scene lane{{0, 0, 900, 900}, {480, 295}, kFar};
  MapCamera camera = MakeCamera(lane.map, -60);
  camera.SetScene(street);
  EXPECT_EQ(camera.GetScale(), 100);
  camera.SetScene(lane);
  EXPECT_EQ(camera.GetScale(), 60);
  camera.SetScene(street);
  // From the edge of normal size, -20 + 41 = 21 gives 101. Counted from the lane's -60 it would be
  // -19, and the scale would stay at 100.
  camera.Pinch(kFromNormal * 2 + 1);
  EXPECT_EQ(camera.GetScale(), 101);
}

// Each pixel of the map fills the window from its own place to that of the next one.
TEST(MapCameraTest, WindowAndMapAgreeInBothDirections) {
  // Scales that do not divide evenly are among these, as rounding is what could make the two
  // directions disagree.
  for (const int pinch : {-60, -23, 0, 53, 77, 120}) {
    MapCamera camera = MakeCamera({-300, -300, 2000, 2000}, pinch);
    camera.MoveTo({-123, -77});
    for (int at = -50; at < 500; at++) {
      const Point place{at, at}, seen = camera.ToMap(place);
      const Point from = camera.ToWindow(seen), to = camera.ToWindow(seen + 1);
      ASSERT_TRUE(from.X <= at && at < to.X && from.Y <= at && at < to.Y)
          << at << " at " << camera.GetScale();
    }
    EXPECT_EQ(camera.ToMap({0, MapCamera::VIEW_Y}), (Point{-123, -77}));
  }
}

}  // namespace
}  // namespace brothwick
