#pragma once

#include <array>

#include "framework/app/Keys.h"

namespace brothwick {

// Which keys are held, and since when. The state is decided once a frame and remembered for 60
// frames; between two decisions keys go down and up in the background. Every `key` is a set of
// KEY_ bits.
class KeyState {
 public:
  enum class Pulse { Given, Withheld };

  bool CheckKeyState(int key) const { return (key & keyState_) != 0; }
  // Went down in this frame. The answer uses the press up: asked again, it is false.
  bool CheckKeyPulse(int key);
  // Went down in this frame, or has been held alone for `interval` frames.
  bool CheckKeyRepeat(int key) const { return CheckKeyRepeat(key, defaultKeyRepeatInterval_); }
  bool CheckKeyRepeat(int key, int interval) const;

  // For other editions: nothing in the program calls these.
  // Whether it went down in this frame, `interval` frames or less after an earlier press ended.
  bool CheckKeyDouble(int key) const { return CheckKeyDouble(key, defaultKeyDoubleInterval_); }
  bool CheckKeyDouble(int key, int interval) const;
  int GetKeyState() const { return keyState_; }
  int GetKeypadState() const { return keyStateWork_; }  // held at this moment, not yet decided
  int GetKeyRepeatInterval() const { return defaultKeyRepeatInterval_; }
  void SetKeyRepeatInterval(int frames) { defaultKeyRepeatInterval_ = frames; }
  int GetKeyDoubleInterval() const { return defaultKeyDoubleInterval_; }
  void SetKeyDoubleInterval(int frames) { defaultKeyDoubleInterval_ = frames; }

 protected:
  void Hold(int key) { keyStateWork_ |= key; }
  // These are seen by the next decision even when the key is released before it.
  void Press(int key, Pulse pulse = Pulse::Given);
  void Click(int key) { keyEventState_ |= key; }
  void Release(int key) { keyStateWork_ &= ~key; }
  void Decide();
  void Clear();

 private:
  static constexpr int KEYBUFFER_SIZE = 60;

  int KeysBefore(int frames) const;  // 0 is the newest decision

  std::array<int, KEYBUFFER_SIZE> keyBuffer_{};
  int keyBufIndex_ = 0;
  int keyStateWork_ = 0;
  int keyState_ = 0;
  int keyPulse_ = 0;
  int keyPulseInvalid_ = 0;
  int keyEventState_ = 0;
  int defaultKeyRepeatInterval_ = 10;
  int defaultKeyDoubleInterval_ = 4;
};

}  // namespace brothwick
