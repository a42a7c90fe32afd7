/*
 * Turns the host's keyboard, mouse and fingers into the phone's key bits and touch events, and
 * hands out the drawing context. DecideKeyState compares what the host holds down with keyboard_,
 * passes only the changes on to KeyState, presses also to the surface manager, and then calls
 * Decide. The shortcut keys instead look for a soft key by its shown label and otherwise ask the
 * forms. Labels wait in softLabel_ until UpdateSoftLabel copies them to showSoftLabel_, which that
 * search reads. EndPaint needs a BeginPaint before it, because that creates the Graphics.
 */
#include "framework/app/Canvas.h"

#include <algorithm>
#include <array>

#include "framework/app/IApplication.h"
#include "framework/app/touch/SurfaceManagerBase.h"
#include "framework/render/Graphics.h"
#include "host/Host.h"
#include "host/Input.h"
#include "host/Screen.h"
#include "runtime/compat/StringEx.h"
#include "runtime/config/Config.h"

namespace brothwick {
namespace {

// Keys that only a keyboard has, in places that no key of the phone takes.
enum KeyboardKey { KEYBOARD_ESCAPE = 1 << 12, KEYBOARD_BACKSPACE = 1 << 13, KEYBOARD_M = 1 << 14 };

struct KeyCodes {
  int key;
  // Places left out are 0, which IsHeld passes over.
  std::array<int, 4> codes;  // as the host numbers them; any one holds the key down
};

constexpr KeyCodes kKeyboard[] = {
    {KEY_0, {256, '0'}},
    {KEY_1, {257, '1'}},
    {KEY_2, {258, '2'}},
    {KEY_3, {259, '3'}},
    {KEY_4, {260, '4'}},
    {KEY_5, {261, '5'}},
    {KEY_6, {262, '6'}},
    {KEY_7, {263, '7'}},
    {KEY_8, {264, '8'}},
    {KEY_9, {265, '9'}},
    {KEY_ASTERISK, {'*', 268}},
    {KEY_POUND, {'#', 267}},
    {KEY_UP, {273, 'w'}},
    {KEY_RIGHT, {275, 'd'}},
    {KEY_DOWN, {274, 's'}},
    {KEY_LEFT, {276, 'a'}},
    {KEY_SELECT, {271, ' ', 'z', '\r'}},
    {KEY_SOFT1, {304}},  // left Shift
    {KEY_SOFT2, {303}},  // right Shift
    {KEYBOARD_ESCAPE, {27}},
    {KEYBOARD_BACKSPACE, {8}},
    {KEYBOARD_M, {'m'}},
};

constexpr StringView kBackLabels[] = {u"戻る", u"Back", u"閉じる", u"Close"};
constexpr StringView kMenuLabels[] = {u"メニュー", u"ﾒﾆｭｰ", u"Menu"};

bool IsHeld(const KeyCodes& entry) {
  host::Input& input = host::Host::Get().GetInput();
  for (const int code : entry.codes) {
    if (code != 0 && input.IsKeyHeld(code)) return true;
  }
  // KEY_4 has further sources outside the table: the right mouse button, and with Config::DEBUG
  // either Control key.
  if (entry.key != KEY_4) return false;
  constexpr int kRightControl = 305, kLeftControl = 306;
  return input.IsMouseHeld(host::MouseButton::Right) ||
         (Config::DEBUG && (input.IsKeyHeld(kLeftControl) || input.IsKeyHeld(kRightControl)));
}

}  // namespace

Canvas& Canvas::GetInstance() {
  static Canvas& instance = *new Canvas;
  return instance;
}

Canvas::Canvas()
    : pointer_([this](const MotionEvent& event) {
        // Looks at the manager anew for each event, so it may be set or replaced later; without
        // one the event is dropped.
        if (surfaceManager_) surfaceManager_->OnReceiveTouchEvent(event);
      }) {}

Graphics& Canvas::BeginPaint() {
  if (!graphics_) graphics_ = std::make_unique<Graphics>();
  graphics_->BeginPaint();
  return *graphics_;
}

void Canvas::EndPaint() { graphics_->EndPaint(); }

int Canvas::GetWidth() const { return host::Host::Get().GetScreen().GetWidth(); }

int Canvas::GetHeight() const { return host::Host::Get().GetScreen().GetHeight(); }

void Canvas::DecideKeyState() {
  IApplication& app = *IApplication::GetCurrentApp();
  app.RunOnUiThread([&] {
    ReadKeyboard();
    Decide();
  });
}

bool Canvas::IsKeyDown(int key) {
  host::Input& input = host::Host::Get().GetInput();
  const auto entry = std::ranges::find(kKeyboard, key, &KeyCodes::key);
  return std::ranges::any_of(entry->codes, [&](int code) { return input.IsKeyDown(code); });
}

void Canvas::ReadMouse() {
  pointer_.ReadMouse();
  const int frame = IApplication::GetCurrentApp()->GetTotalFrames();
  // Reads the wheel once a frame however often this runs: the first call in frame 7 stores 7 and
  // reads, the second finds 7 and does not.
  if (std::exchange(wheelFrame_, frame) != frame) pointer_.ReadWheel();
}

void Canvas::ReadKeyboard() {
  using enum FormManagerBase::IfUnhandled;
  for (const KeyCodes& entry : kKeyboard) {
    const bool held = IsHeld(entry);
    if (held == ((keyboard_ & entry.key) != 0)) continue;
    keyboard_ ^= entry.key;
    if (!held) {
      // For a disabled key the mask leaves 0, so nothing is released.
      Release(entry.key & ~disableKeyBits_);
    } else if (entry.key == KEYBOARD_ESCAPE) {
      PressSoftKey(kBackLabels, AskToTerminate);
    } else if (entry.key == KEYBOARD_BACKSPACE) {
      PressSoftKey(kBackLabels, Nothing);
    } else if (entry.key == KEYBOARD_M) {
      PressSoftKey(kMenuLabels, Nothing);
    } else if ((entry.key & disableKeyBits_) == 0) {
      Hold(entry.key);
      if (surfaceManager_) surfaceManager_->OnKeyDown(entry.key);
    }
  }
}

// Presses the soft key that says one of these. Without one the forms get the phone's back key.
void Canvas::PressSoftKey(std::span<const StringView> labels,
                          FormManagerBase::IfUnhandled otherwise) {
  IApplication& app = *IApplication::GetCurrentApp();
  if (app.IsTermination()) return;
  // Label order counts before key order: with Close on the first key and Back on the second, Back
  // is found first and the second key is pressed.
  for (const StringView label : labels) {
    for (const SoftKey key : {SOFT_KEY_1, SOFT_KEY_2, SOFT_KEY_3, SOFT_KEY_4}) {
      const std::optional<String>& shown = showSoftLabel_[key];
      if (shown && StringEx::EqualsIgnoreCase(*shown, label)) {
        // Needs the bits of the soft keys to follow one another in the order of SoftKey.
        return KeyClick(KEY_SOFT1 << key);
      }
    }
  }
  if (const Ptr<FormManagerBase> forms = app.GetFormManager()) forms->ProcessBackKey(otherwise);
}

void Canvas::ClearKeyBuffer() {
  IApplication::GetCurrentApp()->RunOnUiThread([this] {
    // keyboard_ keeps its bits, so a key that is still down is no change for ReadKeyboard and is
    // not pressed again until it has been let go.
    Clear();
    pointer_.Cancel();
  });
}

void Canvas::KeyDown(int key, Pulse pulse) {
  Press(key, pulse);
  if (surfaceManager_) surfaceManager_->OnKeyDown(key);
}

void Canvas::KeyUp(int key) { Release(key); }

void Canvas::KeyClick(int key) {
  Click(key);
  if (surfaceManager_) surfaceManager_->OnKeyDown(key);
}

void Canvas::SetSoftLabel(SoftKey key, std::optional<String> label) {
  softLabel_[key] = std::move(label);
  // Copies every label, so others that were waiting for the end of the update appear now too.
  UpdateSoftLabel();
}

void Canvas::OnInputUpdate() {
  constexpr int kFirstFrames = 10;  // the device still settles
  if (IApplication::GetCurrentApp()->GetTotalFrames() > kFirstFrames) pointer_.ReadTouches();
}

}  // namespace brothwick
