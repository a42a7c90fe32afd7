/*
 * Collects key bits between frames and decides them once per frame. Decide merges what is held
 * with what was merely clicked, derives the fresh presses and writes the result into a ring
 * buffer. The repeat and double checks look back through that ring, while a pulse is used up by
 * asking.
 */
#include "framework/app/KeyState.h"

namespace brothwick {

bool KeyState::CheckKeyPulse(int key) {
  const bool pressed = (key & keyPulse_) != 0;
  keyPulse_ &= ~key;
  return pressed;
}

bool KeyState::CheckKeyRepeat(int key, int interval) const {
  if ((KeysBefore(0) & key) == 0) return false;
  if ((KeysBefore(1) & key) == 0) return true;
  // An interval of 10 needs the key in decisions 0 to 10 and no other key in 2 to 10; while that
  // holds, the answer is true on each frame.
  for (int frames = 2; frames <= interval; frames++) {
    const int keys = KeysBefore(frames);
    if ((keys & ~key) != 0 || (keys & key) == 0) return false;
  }
  return true;
}

bool KeyState::CheckKeyDouble(int key, int interval) const {
  if ((KeysBefore(0) & key) == 0 || (KeysBefore(1) & key) != 0 || interval < 1) return false;
  for (int frames = 2; frames <= interval + 1; frames++) {
    const int keys = KeysBefore(frames);
    if (keys != 0) return (keys & ~key) == 0;
  }
  return false;
}

int KeyState::KeysBefore(int frames) const {
  const int newest = keyBufIndex_ + KEYBUFFER_SIZE - 1;
  return keyBuffer_[(newest - frames % KEYBUFFER_SIZE) % KEYBUFFER_SIZE];
}

void KeyState::Press(int key, Pulse pulse) {
  keyEventState_ |= key;
  keyStateWork_ |= key;
  keyPulseInvalid_ &= ~key;
  if (pulse == Pulse::Withheld) keyPulseInvalid_ |= key;
}

void KeyState::Decide() {
  const int keys = keyStateWork_ | keyEventState_;
  // Comes before keyState_ is replaced, which still holds the previous decision here.
  keyPulse_ = keys & ~keyState_ & ~keyPulseInvalid_;
  keyState_ = keys;
  keyEventState_ = keyPulseInvalid_ = 0;
  // Nobody releases the soft keys that Escape and M press.
  keyStateWork_ &= ~(KEY_SOFT1 | KEY_SOFT2);
  keyBuffer_[keyBufIndex_] = keys;
  keyBufIndex_ = (keyBufIndex_ + 1) % KEYBUFFER_SIZE;
}

void KeyState::Clear() {
  keyBuffer_.fill(0);
  keyBufIndex_ = 0;
  keyEventState_ = keyState_ = keyPulse_ = keyStateWork_ = 0;
}

}  // namespace brothwick
