#pragma once

#include <cstdint>
#include <functional>
#include <optional>

#include "framework/app/touch/MotionEvent.h"
#include "runtime/math/Rect.h"

namespace brothwick {

// Turns the fingers and the mouse of the host into reports for the surfaces. The wheel becomes two
// fingers that move apart or together.
class PointerInput {
 public:
  explicit PointerInput(std::function<void(const MotionEvent&)> report)
      : report_(std::move(report)) {}

  void ReadTouches();  // whenever the host tells of one
  void ReadMouse();    // every frame
  void ReadWheel();    // every frame, and only once

  // Ends the present touch. What is held now stays unnoticed until it has been released.
  void Cancel();

 private:
  struct WheelPinch {
    Point finger;
    int span;              // to the second finger, on the right
    int64_t lastStepTime;  // milliseconds
  };

  void ReportMouse(int action, Point at);
  void ReportWheel(int action);

  std::function<void(const MotionEvent&)> report_;
  std::optional<Point> mouse_;  // while the left button is held
  std::optional<WheelPinch> wheel_;
  bool ignoresTouches_ = false;
  bool ignoresMouse_ = false;
};

}  // namespace brothwick
