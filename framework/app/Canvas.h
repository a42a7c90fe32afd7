#pragma once

#include <cstdint>
#include <span>

#include "framework/app/KeyState.h"
#include "framework/app/SoftLabels.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class Graphics;
class SurfaceManagerBase;
struct MotionEvent;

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
  void SetAspectRatio(int width, int height);  // forces the height, for pictures of the game
  void SetAspectRatio();
  bool IsFullscreen() const;
  void Fullscreen(bool enable);

  int GetBackColor() const { return background_; }
  void SetBackColor(int color) { background_ = color; }

  Ptr<SurfaceManagerBase> GetSurfaceManager() const { return surfaceManager_; }
  void SetSurfaceManager(Ptr<SurfaceManagerBase> manager) { surfaceManager_ = manager; }

  // Keys. DecideKeyState runs once a frame, and once when a form starts, so that the press that
  // opened a form means nothing to it.
  void DecideKeyState();
  void ClearKeyBuffer();  // nothing is held any more, until it is pressed again
  void KeyDown(int key, bool pulse);
  void KeyUp(int key);
  void KeyClick(int key);
  void SetDisableKeyBits(int keys) { disableKeyBits_ = keys; }  // deaf to these on the keyboard

  // Soft keys. What a form sets is shown after its update.
  void SetSoftLabel(SoftLabels labels) { softLabels_ = std::move(labels); }
  void SetSoftLabel(SoftKey key, std::optional<String> label);
  void UpdateSoftLabel() { shownSoftLabels_ = softLabels_; }
  const String& GetSoftLabelL() const { return *shownSoftLabels_[SOFT_KEY_1]; }
  const String& GetSoftLabelR() const { return *shownSoftLabels_[SOFT_KEY_2]; }
  const std::optional<String>& GetSoftLabel(SoftKey key) const { return shownSoftLabels_[key]; }
  const SoftLabels& GetSoftLabels() const { return shownSoftLabels_; }
  // Escape presses the soft key that says one of the first kind, M one of the second.
  void RegistBackSoftLabel(StringView label);
  void UnregistBackSoftLabel(StringView label);
  void RegistMenuSoftLabel(StringView label);
  void UnregistMenuSoftLabel(StringView label);

  // Fingers and the mouse, to every surface.
  void OnInputUpdate();
  void OnTouchEvent(const MotionEvent& event);

  // Services of the device.
  static void Vibrator(int64_t milliseconds);
  static void Vibrator(std::span<const int64_t> pattern);  // pauses and vibrations in turn
  static bool OpenBrowser(StringView url);
  static int GetLastOpenBrowserFrame();  // -1 when none was opened

 private:
  Canvas();

  int background_ = 0;
  int disableKeyBits_ = 0;
  Ptr<SurfaceManagerBase> surfaceManager_;
  SoftLabels softLabels_ = kNoSoftLabels;
  SoftLabels shownSoftLabels_ = kNoSoftLabels;
};

}  // namespace brothwick
