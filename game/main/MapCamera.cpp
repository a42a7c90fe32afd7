#include "game/main/MapCamera.h"

#include <algorithm>

namespace brothwick {

void MapCamera::SetScene(const Scene& scene) {
  if (scene == scene_) return;
  const Point middle = GetMiddle();
  scene_ = scene;
  scale_ = std::clamp(scale_, scene_.farthest, kClosest);
  LookAt(middle);
}

Size MapCamera::GetSize() const {
  return {scene_.window.Width * 100 / scale_, scene_.window.Height * 100 / scale_};
}

Rect MapCamera::GetView() const {
  const Size size = GetSize();
  return {corner_.X, corner_.Y, size.Width, size.Height};
}

Point MapCamera::GetMiddle() const {
  const Size size = GetSize();
  return corner_ + Point{size.Width / 2, size.Height / 2};
}

void MapCamera::MoveTo(Point corner) {
  const Rect& map = scene_.map;
  const Size size = GetSize();
  corner_.X = std::max(std::min(corner.X, map.Right() - size.Width), map.Left());
  corner_.Y = std::min(std::max(corner.Y, map.Top()), map.Bottom() - size.Height);
}

void MapCamera::LookAt(Point middle) {
  const Size size = GetSize();
  MoveTo(middle - Point{size.Width / 2, size.Height / 2});
}

void MapCamera::SetScale(int percent) {
  const Size before = GetSize();
  scale_ = std::clamp(percent, scene_.farthest, kClosest);
  const Size now = GetSize();
  MoveTo(corner_ - Point{now.Width - before.Width, now.Height - before.Height} / 2);
}

void MapCamera::Pinch(int way) {
  constexpr int kPull = 40;
  pinch_ = std::clamp(pinch_ + way, scene_.farthest, kClosest + kPull);
  SetScale(pinch_ > kNormal ? std::max(pinch_ - kPull, kNormal) : pinch_);
}

Point MapCamera::ToMap(Point place) const {
  return corner_ + (place - Point{0, VIEW_Y}) * 100 / scale_;
}

Point MapCamera::ToWindow(Point place) const {
  return (place - corner_) * scale_ / 100 + Point{0, VIEW_Y};
}

}  // namespace brothwick
