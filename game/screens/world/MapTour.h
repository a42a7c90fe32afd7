#pragma once

#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;
class StoreInfo;
struct RivalSite;

// The way to a shop in the lane, on which a window takes the player along: the view darkens, the
// lane comes to light, the zoom goes back to 100 %, and the cursor glides to the shop. When the
// scene there is over, the window brings him back.
class MapTour {
 public:
  MapTour() = default;
  explicit MapTour(const StoreInfo& shop);
  explicit MapTour(const RivalSite& site);

  bool Frame();  // true once it has arrived
  void Draw(Graphics& g) const;
  void GoBack() const;

 private:
  enum Step : int { DARKEN, LIGHTEN, ZOOM, GLIDE, ARRIVED };
  static constexpr int kFade = 10, kZoom = 10, kGlide = 20;  // frames

  void EnterLane();

  struct View {
    int map = 0;  // a ShopMap::Mode
    Point cursor;
    int scale = 0;
  };
  View home_;           // what the player saw before
  Point start_, goal_;  // on the map
  Step step_ = DARKEN;
  int frame_ = 0;
};

}  // namespace brothwick
