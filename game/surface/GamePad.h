#pragma once

#include "framework/app/SoftLabels.h"
#include "framework/app/touch/SurfaceBase.h"
#include "game/surface/SurfacePictures.h"
#include "host/NativePlugin.h"
#include "runtime/compat/Text.h"

namespace brothwick {

// The phone's keypad on the screen: soft keys below the game, or all keys where there is room, or
// two soft keys over the game where there is none. It lies over the whole window and is laid out
// 320 units wide.
class GamePad : public SurfaceBase {
 public:
  enum Mode : int { MODE_FULL, MODE_PLAIN, MODE_OVERLAP };

  // Width and heights of the keypad, in units.
  static constexpr int kWidth = 320;
  static constexpr int SIZE_FULL = 160;
  static constexpr int SIZE_PLAIN = 65;
  static constexpr int SIZE_PLAIN_MIN = 40;

  static GamePad& GetInstance();
  void Load(const JarInflater& archive) { pictures_.Load(archive); }

  Mode GetMode() const { return mode_; }
  // Full or plain, where both have room: as the player chose last.
  static Mode GetWantedMode();
  void SetMode(Mode mode, bool hasRoomForFull) {
    mode_ = mode;
    hasRoomForFull_ = hasRoomForFull;
  }

  // Of the program, as it stands above the watch until a game begins.
  void SetVersion(std::string_view version) { version_ = FromUtf8(version); }
  void ShowVersion() { isVersionShown_ = true; }
  void HideVersion() { isVersionShown_ = false; }

  bool IsGameSurface() const override { return false; }
  void Draw(Graphics& g) override;

 private:
  enum Id : int {
    ID_SOFT1,
    ID_SOFT2,
    ID_SOFT3,
    ID_SOFT4,
    ID_SOFTM,
    ID_UP,
    ID_DOWN,
    ID_LEFT,
    ID_RIGHT,
    ID_SELECT,
    ID_PAD_ON,
    ID_PAD_OFF,
  };
  struct Button;
  // What a soft key says, and for how many frames it has.
  struct Caption {
    String text;
    int frames = 0;
  };

  GamePad();
  void OnTouchEvent(const TouchEvent& event) override;

  void DrawFull(Graphics& g, int top, int height);
  void DrawPlain(Graphics& g, int top, int height);
  void DrawOverlap(Graphics& g);
  void DrawTimePlate(Graphics& g, int right, int bottom);
  void DrawVersion(Graphics& g, int y);
  void DrawWatch(Graphics& g, float right, float y);
  void DrawBattery(Graphics& g, float x, float y);
  void AddSoftKey(Graphics& g, Id id, float x, float y, SoftKey key);
  void Watch(SoftKey key, StringView text);
  bool IsNew(int key) const;  // nobody can have meant what it says now
  float AddTouch(Graphics& g, Id id, float x, float y, int key);  // how deep it is pressed

  SurfacePictures pictures_;
  std::array<Caption, std::tuple_size_v<SoftLabels>> captions_;
  Mode mode_ = MODE_PLAIN;
  bool hasRoomForFull_ = false;
  String version_;
  bool isVersionShown_ = false;
  host::Battery battery_;
  int batteryFrames_ = 0;  // until the device is asked again, which takes a while
};

}  // namespace brothwick
