#pragma once

#include <array>
#include <optional>

#include "framework/app/touch/MotionEvent.h"
#include "runtime/math/Rect.h"

namespace brothwick {

// Follows two fingers that move apart or together, in pixels of the screen. A report without both
// of them ends the pinch; the next one with both starts another.
class PinchTracker {
 public:
  using Fingers = std::array<Point, 2>;

  void Receive(const MotionEvent& event, int touchOffset);

  int GetDistance() const { return distance_; }  // gained since it was last taken
  // In whole units of so many pixels. What is left over counts the next time, so that slow fingers
  // get somewhere, too.
  int TakeDistance(float unit);
  bool HasStarted() const { return started_; }  // in this frame
  void EndFrame() { started_ = false; }

  const Fingers& GetBegin() const { return begin_; }
  Fingers GetNow() const;

 private:
  std::optional<int> Span() const;  // between the fingers, if there are two

  std::array<std::optional<Point>, 2> fingers_;
  Fingers begin_;
  int distance_ = 0;
  bool started_ = false;
};

}  // namespace brothwick
