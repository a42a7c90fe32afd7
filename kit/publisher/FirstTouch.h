#pragma once

#include "host/Host.h"
#include "host/Input.h"
#include "kit/runtime/Vector3D.h"

namespace brothwick {

// The first finger on the screen, or the mouse's left button where there are no fingers.
class FirstTouch {
 public:
  void Update() {  // once a frame
    const auto touches = GetInput().GetTouches();
    const bool wasHeld =
        std::exchange(isHeld_, touches.empty() ? GetInput().IsMouseHeld(host::MouseButton::Left)
                                               : touches[0].phase < host::TouchPhase::Ended);
    hasBegun_ = isHeld_ && !wasHeld;
    hasEnded_ = !isHeld_ && wasHeld;
  }

  enum class Moment { Begin, End };
  bool GetButtonState(Moment moment) const {
    return moment == Moment::Begin ? hasBegun_ : hasEnded_;
  }
  static Vector3D GetButtonPosition() {  // in pixels, from the bottom left
    const auto touches = GetInput().GetTouches();
    if (touches.empty()) return {GetInput().GetMouseX(), GetInput().GetMouseY(), 0};
    return {touches[0].x, touches[0].y, 0};
  }

 private:
  static host::Input& GetInput() { return host::Host::Get().GetInput(); }

  bool isHeld_ = false, hasBegun_ = false, hasEnded_ = false;
};

}  // namespace brothwick
