/*
 * Sorts queued events into frames, so that a program which looks once a frame misses no change.
 * NextFrame stops at the first event that Apply turns down and leaves it at the head of the queue,
 * so later ones cannot overtake it. held_ and changed_ describe the frame, while down_ follows the
 * events as they arrive.
 */
#include "host/base/InputState.h"

namespace brothwick::host {

std::vector<GuiEvent> InputState::NextFrame(int screenHeight) {
  screenHeight_ = screenHeight;
  changed_.clear();
  isClicked_ = false;
  wheel_ = 0;
  std::vector<GuiEvent> pointer;
  while (!queue_.empty() && Apply(queue_.front(), pointer)) queue_.pop_front();
  return pointer;
}

void InputState::Watch(const InputEvent& event) {
  if (event.type == InputEvent::Type::KeyDown) down_.insert(event.key);
  if (event.type == InputEvent::Type::KeyUp) down_.erase(event.key);
}

void InputState::Forget() {
  // down_ stays as it is, since Watch goes on hearing of releases while a panel has the input.
  queue_.clear();
  held_.clear();
  changed_.clear();
}

bool InputState::WasKeyPressed(int keyCode) {
  // A key released in this frame is in changed_ too, but no longer in held_.
  return held_.contains(keyCode) && changed_.contains(keyCode);
}

// Answers false when the event has to wait for the next frame.
bool InputState::Apply(const InputEvent& event, std::vector<GuiEvent>& pointer) {
  using Type = InputEvent::Type;
  switch (event.type) {
    case Type::KeyDown: return event.isRepeat || Change(event.key, true);  // the program repeats
    case Type::KeyUp: return Change(event.key, false);
    case Type::PointerDown:
    case Type::PointerUp: {
      if (!MovePointer(event)) return false;
      const bool down = event.type == Type::PointerDown;
      isClicked_ = true;
      // Cannot be turned down: a button that had already changed would have set isClicked_, and
      // MovePointer would have refused.
      Change(CodeOf(event.button), down);
      pointer.push_back(down ? GuiEvent::PointerDown : GuiEvent::PointerUp);
      return true;
    }
    case Type::PointerMove:
      if (!MovePointer(event)) return false;
      if (IsMouseHeld(MouseButton::Left)) pointer.push_back(GuiEvent::PointerDrag);
      return true;
    case Type::Wheel:
      if (!MovePointer(event)) return false;
      wheel_ += event.steps;
      return true;
    case Type::Text:
    case Type::Composition: return true;  // only the host's own panels take text
  }
  return true;
}

bool InputState::MovePointer(const InputEvent& event) {
  if (isClicked_) return false;
  x_ = event.x, y_ = event.y;
  return true;
}

bool InputState::Change(int code, bool down) {
  if (held_.contains(code) == down) return true;
  // For a press and release in one frame, the press is entered here and the release finds its code
  // taken, so it waits a frame.
  if (!changed_.insert(code).second) return false;
  if (down) {
    held_.insert(code);
  } else {
    held_.erase(code);
  }
  return true;
}

}  // namespace brothwick::host
