/*
 * Turns reports about two fingers into a running change of the distance between them. Receive
 * compares the span before and after each report and adds the difference; TakeDistance hands it
 * out in steps. HasStarted stays true from the first report with both fingers until EndFrame.
 */
#include "framework/app/touch/PinchTracker.h"

#include <cmath>

namespace brothwick {

namespace {

// Whether the report still has the finger on the screen.
bool IsDown(const MotionEvent::Pointer& pointer, int action) {
  constexpr int kFirstIsUp = MotionEvent::ACTION_POINTER_UP;
  constexpr int kSecondIsUp = MotionEvent::ACTION_POINTER_UP | 256;
  if (pointer.id == 0) return (action & kFirstIsUp) != kFirstIsUp;
  if (pointer.id == 1) return (action & kSecondIsUp) != kSecondIsUp;
  return false;
}

}  // namespace

void PinchTracker::Receive(const MotionEvent& event, int touchOffset) {
  // Measured before the fingers are cleared, as the new span is compared with it.
  const std::optional<int> before = Span();
  fingers_ = {};
  if (event.action == MotionEvent::ACTION_CANCEL || event.action == MotionEvent::ACTION_OUTSIDE) {
    distance_ = 0;
    return;
  }
  for (int i = 0; i < std::min(event.pointers.Size(), 2); i++) {
    const MotionEvent::Pointer& pointer = event.pointers[i];
    if (!IsDown(pointer, event.action)) continue;
    fingers_[i] = Point{Truncate(pointer.x), Truncate(pointer.y) + touchOffset};
  }
  const std::optional<int> now = Span();
  if (before && now) {
    distance_ += *now - *before;
    return;
  }
  distance_ = 0;
  if (now) {
    begin_ = GetNow();
    started_ = true;
  }
}

PinchTracker::Fingers PinchTracker::GetNow() const {
  return {fingers_[0].value_or(Point{}), fingers_[1].value_or(Point{})};
}

int PinchTracker::TakeDistance(float unit) {
  const int units = Truncate(distance_ / unit);
  // With a unit of 2.5, a distance of 12 yields 4 units; 10 pixels are taken off and 2 remain.
  distance_ -= Truncate(units * unit);
  return units;
}

std::optional<int> PinchTracker::Span() const {
  if (!fingers_[0] || !fingers_[1]) return std::nullopt;
  const Point way = *fingers_[1] - *fingers_[0];
  return Truncate(std::sqrt(static_cast<double>(way.Dot(way))));
}

}  // namespace brothwick
