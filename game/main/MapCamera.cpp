/*
 * Holds the view as a corner in map pixels, a pinch and a scene, and derives scale and size from
 * them when asked. Changes of scene or scale note the middle first, then go through LookAt to
 * MoveTo, which keeps the view on the map.
 */
#include "game/main/MapCamera.h"

#include <algorithm>

namespace brothwick {
namespace {

// The map's pixel under a place in the window, also left of the view and above it.
int DivideDown(int n, int divisor) { return (n - (n % divisor + divisor) % divisor) / divisor; }

}  // namespace

void MapCamera::SetScene(const Scene& scene) {
  if (scene == scene_) return;
  const Point middle = GetMiddle();
  scene_ = scene;
  LookAt(middle);
}

Size MapCamera::GetSize(int scale) const {
  return {scene_.window.Width * 100 / scale, scene_.window.Height * 100 / scale};
}

Rect MapCamera::GetView() const {
  const Size size = GetSize(GetScale());
  return {corner_.X, corner_.Y, size.Width, size.Height};
}

Rect MapCamera::GetReach() const {
  const Rect& map = scene_.map;
  const Size size = GetFarthestSize();
  return {map.X, std::min(map.Y, map.Bottom() - size.Height), std::max(map.Width, size.Width),
          std::max(map.Height, size.Height)};
}

Point MapCamera::GetMiddle() const { return corner_ + GetMiddleOfView(); }

Point MapCamera::GetMiddleOfView() const {
  const Size size = GetSize(GetScale());
  // The covered edge is in window units: 40 of 240 at 100 % move the middle from 120 to 140.
  return {(size.Width + scene_.covered * 100 / GetScale()) / 2, size.Height / 2};
}

void MapCamera::MoveTo(Point corner) {
  const Rect& map = scene_.map;
  const Size size = GetSize(GetScale());
  // The outer call wins when the map is too small. With 300 pixels from 0 and a view of 400, X
  // becomes 0 and Y becomes -100.
  corner_.X = std::max(std::min(corner.X, map.Right() - size.Width), map.Left());
  corner_.Y = std::min(std::max(corner.Y, map.Top()), map.Bottom() - size.Height);
}

void MapCamera::LookAt(Point middle) { MoveTo(middle - GetMiddleOfView()); }

// Not every map may be seen from as far. Whoever returns to one that may finds it as he left it.
int MapCamera::GetScale() const {
  // A pinch of 130 gives 100 %, 150 gives 110 %, and 60 stays 60 unless the scene forbids it.
  const int scale = pinch_ > kNormal ? std::max(pinch_ - kPull, kNormal) : pinch_;
  return std::max(scale, scene_.farthest);
}

// Starts from the scale in force, so a pinch of 60 kept from another map needn't be made up first.
void MapCamera::Pinch(int way) { SetPinch(std::max(pinch_, scene_.farthest) + way); }

void MapCamera::SetPinch(int pinch) {
  const Point middle = GetMiddle();
  pinch_ = std::clamp(pinch, scene_.farthest, kClosest + kPull);
  LookAt(middle);
}

// At 100 % both ways are equally far.
void MapCamera::SetScale(int percent) {
  const int pull = percent < kNormal ? 0 : percent == kNormal ? kPull / 2 : kPull;
  SetPinch(percent + pull);
}

Point MapCamera::ToMap(Point place) const {
  const int scale = GetScale();
  return corner_ +
         Point{DivideDown(place.X * 100, scale), DivideDown((place.Y - VIEW_Y) * 100, scale)};
}

Point MapCamera::ToWindow(Point place) const {
  const Point way = corner_ - place;
  const int scale = GetScale();
  // Negating before and after rounds up: at 150 %, the pixel one right of the corner begins at 2,
  // since 1 still shows pixel 0.
  return {-DivideDown(way.X * scale, 100), VIEW_Y - DivideDown(way.Y * scale, 100)};
}

}  // namespace brothwick
