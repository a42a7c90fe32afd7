#pragma once

#include "runtime/math/Rect.h"

namespace brothwick {

// The part of a map that the player sees, and how close. Places on the map are its pixels, places
// in the window units of the game; there the map begins below the status bar.
class MapCamera {
 public:
  static constexpr int VIEW_Y = 25;
  static constexpr int kNormal = 100, kClosest = 200;  // per cent

  // What there is to see: so much of a map, through a window of that size.
  struct Scene {
    Rect map;
    Size window;
    int farthest = kNormal;

    friend bool operator==(const Scene&, const Scene&) = default;
  };
  void SetScene(const Scene& scene);
  const Rect& GetMap() const { return scene_.map; }
  int GetFarthest() const { return scene_.farthest; }
  Size GetWindow() const { return scene_.window; }

  Rect GetView() const;  // on the map
  Point GetMiddle() const;
  int GetScale() const { return scale_; }
  // Never beyond the edge of the map. One that is smaller than the window keeps to the lower left.
  void MoveTo(Point corner);
  void LookAt(Point middle);
  void SetScale(int percent);  // what is in the middle stays there
  void Pinch(int way);         // fingers or a wheel, which have to pull a little to leave 100 %

  Point ToMap(Point place) const;
  Point ToWindow(Point place) const;

 private:
  Size GetSize() const;  // of the view, on the map

  Scene scene_;
  Point corner_;
  int scale_ = kNormal;
  int pinch_ = 120;  // how far the fingers have come: 101 to 140 all mean 100 %
};

}  // namespace brothwick
