/*
 * Turns touches into movement. While the finger drags, Touch returns its way directly; on release
 * the last movement becomes speed_, which Frame pays out in whole units, keeping the fraction in
 * rest_.
 */
#include "game/surface/FlickCamera.h"

#include <cmath>
#include <utility>

#include "framework/app/touch/TouchEvent.h"

namespace brothwick {

Point FlickCamera::Touch(const TouchEvent& event) {
  constexpr int kDrag = 4;  // a tap moves less
  switch (event.type) {
    case TouchEvent::TYPE_DOWN:
      Stop();
      start_ = {event.x, event.y};
      break;
    case TouchEvent::TYPE_GRID_DRAG: {
      if (!start_) break;
      const Point way = *start_ - Point{event.x, event.y};
      isDragged_ = isDragged_ || way.Dot(way) >= kDrag * kDrag;
      last_ = {event.dx, event.dy};
      hasMoved_ = true;
      return last_;
    }
    case TouchEvent::TYPE_UP:
    case TouchEvent::TYPE_CANCEL:
      if (start_) speed_ = last_;
      start_.reset();
      isDragged_ = false;
      break;
    default: break;
  }
  return {};
}

// The slowing steps add up to the way: with drag 1.25, 100 starts at 20, then 16, 12.8 and so on.
void FlickCamera::Push(Point way) { speed_ = speed_ + PointF(way) * (1 - 1 / drag_); }

Point FlickCamera::Frame() {
  constexpr float kSlowest = 0.5f;
  // A finger that rests before it lifts leaves no speed.
  if (!std::exchange(hasMoved_, false)) last_ = {};
  rest_ = rest_ + speed_;
  speed_ = speed_ / drag_;
  if (std::abs(speed_.X) < kSlowest) speed_.X = 0;
  if (std::abs(speed_.Y) < kSlowest) speed_.Y = 0;
  const Point way(rest_);
  rest_ = rest_ - PointF(way);
  return way;
}

}  // namespace brothwick
