#pragma once

#include <cstdint>
#include <memory>
#include <span>

#include "framework/app/FormManagerBase.h"
#include "framework/app/KeyState.h"
#include "framework/app/SoftLabels.h"
#include "framework/app/touch/PointerInput.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class Graphics;
class SurfaceManagerBase;

// The display and the keypad of the phone. It hands out the frame's drawing context, turns
// keyboard, mouse and fingers into the phone's keys and touches, and shows the texts of the soft
// keys. Exists once, for as long as the process.
class Canvas : public KeyState {
 public:
  static Canvas& GetInstance();

  // The frame's drawing context, between these two only.
  Graphics& BeginPaint();
  void EndPaint();

  int GetWidth() const;  // of the drawing area, in pixels
  int GetHeight() const;

  int GetBackColor() const { return background_; }
  void SetBackColor(int argb) { background_ = argb; }

  Ptr<SurfaceManagerBase> GetSurfaceManager() const { return surfaceManager_; }
  void SetSurfaceManager(Ptr<SurfaceManagerBase> manager) { surfaceManager_ = manager; }

  // Keys. DecideKeyState runs once a frame, and once more when a form starts, so that the press
  // that opened the form means nothing to it.
  void DecideKeyState();
  void ClearKeyBuffer();  // nothing is held any more until it is pressed again
  void KeyDown(int key, Pulse pulse = Pulse::Given);
  void KeyUp(int key);
  void KeyClick(int key);          // held for one frame
  static bool IsKeyDown(int key);  // now, also while a dialog waits for the player

  // Soft keys. What a form sets is shown after its update. Escape and Backspace press the one that
  // leads back, M the one that opens the menu.
  void SetSoftLabel(SoftLabels labels) { softLabel_ = std::move(labels); }
  void SetSoftLabel(SoftKey key, std::optional<String> label);  // at once
  void UpdateSoftLabel() { showSoftLabel_ = softLabel_; }
  const SoftLabels& GetSoftLabels() const { return showSoftLabel_; }
  const String& GetSoftLabelL() const { return *showSoftLabel_[SOFT_KEY_1]; }
  const String& GetSoftLabelR() const { return *showSoftLabel_[SOFT_KEY_2]; }
  const std::optional<String>& GetSoftLabel(SoftKey key) const { return showSoftLabel_[key]; }

  void OnInputUpdate();  // fingers have touched the screen
  void ReadMouse();      // before touches are handled

  // Services of the device.
  static void Vibrator(int64_t milliseconds);
  static void Vibrator(std::span<const int64_t> pattern);  // pauses and vibrations in turn
  static bool OpenBrowser(StringView url);
  static int GetLastOpenBrowserFrame();  // -1 when none was opened

  // For other editions: nothing in the program calls these.
  void SetDisableKeyBits(int keys) { disableKeyBits_ = keys; }  // the keyboard cannot press these

 private:
  Canvas();

  void ReadKeyboard();
  void PressSoftKey(std::span<const StringView> labels, FormManagerBase::IfUnhandled otherwise);

  std::unique_ptr<Graphics> graphics_;
  int background_ = 0;

  Ptr<SurfaceManagerBase> surfaceManager_;
  PointerInput pointer_;
  int wheelFrame_ = -1;  // the frame in which the wheel was last read

  int keyboard_ = 0;  // keys that the keyboard holds, whatever else presses or clears them
  int disableKeyBits_ = 0;

  SoftLabels softLabel_ = kNoSoftLabels;
  SoftLabels showSoftLabel_ = kNoSoftLabels;
};

}  // namespace brothwick
