#pragma once

#include "game/forms/StatusBar.h"
#include "runtime/math/Rect.h"

namespace brothwick {

// The part of a map that the player sees, and how close. Places on the map are its pixels, places
// in the window units of the game; there the map begins below the status bar.
class MapCamera {
 public:
  static constexpr int VIEW_Y = StatusBar::kHeight;
  static constexpr int kNormal = 100, kClosest = 200;  // per cent

  // What there is to see: so much of a map, through a window of that size.
  struct Scene {
    Rect map;
    Size window;
    int farthest = kNormal;
    int covered = 0;  // so much of the window's left edge, which doesn't count for the middle

    friend bool operator==(const Scene&, const Scene&) = default;
  };
  void SetScene(const Scene& scene);
  const Rect& GetMap() const { return scene_.map; }
  Size GetWindow() const { return scene_.window; }

  Rect GetView() const;                                              // on the map
  Rect GetReach() const;                                             // all that can come into view
  Size GetFarthestSize() const { return GetSize(scene_.farthest); }  // of the largest view
  Point GetMiddle() const;
  int GetScale() const;
  // Never beyond the edge of the map. One that is smaller than the window keeps to the lower left.
  void MoveTo(Point corner);
  void LookAt(Point middle);
  // Fingers or a wheel, which have to pull a little to leave 100 %. What is in the middle stays
  // there.
  void Pinch(int way);
  void SetScale(int percent);

  Point ToMap(Point place) const;     // the pixel that is seen there
  Point ToWindow(Point place) const;  // the first place where it is

 private:
  static constexpr int kPull = 40;
  Size GetSize(int scale) const;  // of the view, on the map
  Point GetMiddleOfView() const;  // from its corner
  void SetPinch(int pinch);

  Scene scene_;
  Point corner_;
  int pinch_ = kNormal + kPull / 2;  // how far the fingers have come: 101 to 140 all mean 100 %
};

}  // namespace brothwick
