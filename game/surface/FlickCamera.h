#pragma once

#include <optional>

#include "runtime/math/Rect.h"

namespace brothwick {

struct TouchEvent;

// A finger that pulls a list or a map along. What it lets go of runs on for a while. All movements
// are those of whatever lies under the finger.
class FlickCamera {
 public:
  explicit FlickCamera(float drag = 1.25f) : drag_(drag) {}

  Point Touch(const TouchEvent& event);
  void Push(Point way);  // lets it run on about so far, without a finger
  Point Frame();         // of every frame; moves after the finger has let go
  void Stop() { *this = FlickCamera(drag_); }

  bool IsHeld() const { return start_.has_value(); }
  bool IsDragged() const { return isDragged_; }  // too far for a tap

 private:
  float drag_;                  // by which it slows down in each frame
  std::optional<Point> start_;  // where the finger went down
  Point last_;                  // its latest movement; none when it rests
  bool hasMoved_ = false;       // in this frame
  bool isDragged_ = false;
  PointF speed_, rest_;  // units a frame, and what they have left of a whole one
};

}  // namespace brothwick
