#pragma once

#include <deque>
#include <set>
#include <vector>

#include "host/Host.h"
#include "host/base/InputEvent.h"

namespace brothwick::host {

// Keys and mouse as the program sees them in one frame. Events wait in a queue: a key or button
// changes at most once a frame, and the pointer rests in a frame with a click. However short a
// click is, the program notices it, in the place where it was.
class InputState : public Input {
 public:
  void Receive(InputEvent event) { queue_.push_back(std::move(event)); }
  void Watch(const InputEvent& event);  // also those that somebody else receives

  // Begins a frame of the given height and tells what the pointer did in it.
  std::vector<GuiEvent> NextFrame(int screenHeight);

  // Whatever is held reads as up until it is pressed again.
  void Forget();

  bool IsKeyHeld(int keyCode) override { return held_.contains(keyCode); }
  bool WasKeyPressed(int keyCode) override;
  bool IsKeyDown(int keyCode) override { return down_.contains(keyCode); }
  float GetMouseX() override { return x_; }
  float GetMouseY() override { return static_cast<float>(screenHeight_) - y_; }
  bool IsMouseHeld(MouseButton button) override { return held_.contains(CodeOf(button)); }
  float GetWheel() override { return wheel_; }
  std::span<const Touch> GetTouches() override { return {}; }

 private:
  // Buttons live among the keys, below every key code.
  static int CodeOf(MouseButton button) { return -1 - static_cast<int>(button); }
  bool Apply(const InputEvent& event, std::vector<GuiEvent>& pointer);
  bool Change(int code, bool down);
  bool MovePointer(const InputEvent& event);

  std::deque<InputEvent> queue_;
  std::set<int> down_;
  std::set<int> held_;
  std::set<int> changed_;   // in this frame
  bool isClicked_ = false;  // a button is among them
  float x_ = 0, y_ = 0;
  float wheel_ = 0;
  int screenHeight_ = 0;
};

}  // namespace brothwick::host
