#include "framework/app/touch/PointerInput.h"

#include <algorithm>

#include "host/Clock.h"
#include "host/Host.h"
#include "host/Input.h"
#include "host/Screen.h"

namespace brothwick {
namespace {

// The host counts from the bottom of the screen, reports from its top.
Point FromTop(float x, float y) {
  return {Truncate(x), host::Host::Get().GetScreen().GetHeight() - Truncate(y)};
}

Point MousePosition() {
  host::Input& input = host::Host::Get().GetInput();
  return FromTop(input.GetMouseX(), input.GetMouseY());
}

MotionEvent::Pointer At(int id, Point at) {
  return {.id = id, .x = static_cast<float>(at.X), .y = static_cast<float>(at.Y)};
}

Vector<MotionEvent::Pointer> FingersIn(host::TouchPhase phase) {
  Vector<MotionEvent::Pointer> fingers;
  for (const host::Touch& touch : host::Host::Get().GetInput().GetTouches()) {
    if (touch.phase != phase) continue;
    MotionEvent::Pointer finger = At(touch.finger, FromTop(touch.x, touch.y));
    finger.deltaX = touch.deltaX;
    finger.deltaY = touch.deltaY;
    finger.deltaTime = touch.deltaTime;
    fingers.AddElement(finger);
  }
  return fingers;
}

int WithFingers(int action, const Vector<MotionEvent::Pointer>& fingers) {
  for (const MotionEvent::Pointer& finger : fingers) action |= 256 << finger.id;
  return action;
}

}  // namespace

// The first finger that comes alone goes down and up as one; all others come and go beside it.
void PointerInput::ReadTouches() {
  if (ignoresTouches_) return;

  Vector<MotionEvent::Pointer> began = FingersIn(host::TouchPhase::Began);
  const Vector<MotionEvent::Pointer> moved = FingersIn(host::TouchPhase::Moved);
  const Vector<MotionEvent::Pointer> canceled = FingersIn(host::TouchPhase::Canceled);
  Vector<MotionEvent::Pointer> ended = FingersIn(host::TouchPhase::Ended);

  if (!began.IsEmpty() && moved.IsEmpty()) {
    report_({MotionEvent::ACTION_DOWN, {began[0]}});
    began.RemoveElementAt(0);
  }
  if (!began.IsEmpty()) {
    report_({WithFingers(MotionEvent::ACTION_POINTER_DOWN, began), began});
  }
  if (!moved.IsEmpty()) report_({MotionEvent::ACTION_MOVE, moved});
  if (!canceled.IsEmpty()) report_({MotionEvent::ACTION_CANCEL, canceled});
  if (ended.IsEmpty()) return;
  const MotionEvent::Pointer last = ended[0];
  if (moved.IsEmpty()) ended.RemoveElementAt(0);
  if (!ended.IsEmpty()) report_({WithFingers(MotionEvent::ACTION_POINTER_UP, ended), ended});
  if (moved.IsEmpty()) report_({MotionEvent::ACTION_UP, {last}});
}

void PointerInput::ReadMouse() {
  host::Input& input = host::Host::Get().GetInput();
  const bool held = input.IsMouseHeld(host::MouseButton::Left);
  if (!held) ignoresMouse_ = false;
  if (input.GetTouches().empty()) ignoresTouches_ = false;
  if (ignoresMouse_) return;
  const Point at = MousePosition();
  if (held && !mouse_) {
    wheel_.reset();  // a single finger ends the pinch
    ReportMouse(MotionEvent::ACTION_DOWN, at);
  } else if (held && *mouse_ != at) {
    ReportMouse(MotionEvent::ACTION_MOVE, at);
  } else if (!held && mouse_) {
    ReportMouse(MotionEvent::ACTION_UP, at);
  }
  mouse_ = held ? std::optional(at) : std::nullopt;
}

void PointerInput::ReportMouse(int action, Point at) {
  report_({.action = action, .pointers = {At(0, at)}, .isMousePointer = true});
}

// The fingers of the wheel only come and go: if one went down by itself or moved, it would press
// what lies under the mouse. A step moves them by a quarter of the window, so that it means as much
// in each, and they begin so far apart that they never meet.
void PointerInput::ReadWheel() {
  constexpr int kSpan = 20'000;
  constexpr int64_t kPause = 500;  // milliseconds without a step end the pinch
  constexpr int kSecond = 256;
  constexpr int kComes = MotionEvent::ACTION_POINTER_DOWN | kSecond;
  constexpr int kGoes = MotionEvent::ACTION_POINTER_UP | kSecond;
  host::Input& input = host::Host::Get().GetInput();
  if (mouse_ || input.IsMouseHeld(host::MouseButton::Right)) return;
  const int64_t now = host::Host::Get().GetClock().Elapsed();
  const float steps = input.GetWheel();
  if (steps != 0) {
    if (!wheel_) {
      wheel_ = {.finger = MousePosition(), .span = kSpan};
      ReportWheel(kComes);
    }
    host::Screen& screen = host::Host::Get().GetScreen();
    const int way = std::min(screen.GetWidth(), screen.GetHeight()) / 4;
    wheel_->span = std::clamp(wheel_->span + Truncate(steps * way), 0, 2 * kSpan);
    wheel_->lastStepTime = now;
    ReportWheel(kComes);
  } else if (wheel_ && now - wheel_->lastStepTime >= kPause) {
    ReportWheel(kGoes);
    wheel_.reset();
  }
}

void PointerInput::ReportWheel(int action) {
  const Point second = wheel_->finger + Point{wheel_->span, 0};
  report_({.action = action,
           .pointers = {At(0, wheel_->finger), At(1, second)},
           .isMousePointer = true});
}

void PointerInput::Cancel() {
  ignoresTouches_ = true;
  const Vector<MotionEvent::Pointer> canceled = FingersIn(host::TouchPhase::Canceled);
  if (!canceled.IsEmpty()) report_({MotionEvent::ACTION_CANCEL, canceled});
  ignoresMouse_ = mouse_.has_value();
  if (mouse_ || wheel_) ReportMouse(MotionEvent::ACTION_CANCEL, MousePosition());
  mouse_.reset();
  wheel_.reset();
}

}  // namespace brothwick
