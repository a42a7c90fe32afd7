#pragma once

#include <memory>

#include "game/drawing/Popups.h"
#include "game/forms/MapScreen.h"
#include "game/forms/MyFormBase.h"
#include "game/main/MapCamera.h"
#include "game/main/MapPicture.h"
#include "game/main/MapPointer.h"
#include "game/main/World.h"
#include "game/main/modes/MapMode.h"

namespace brothwick {

// The game itself: one of the company's maps and everybody on it, under the status bar. Time passes
// while this is the top form. What keys and taps do there, the present mode says.
class GameForm : public MyFormBase, public MapScreen {
 public:
  GameForm();
  ~GameForm() override;

  bool Init() override;
  bool Update() override;
  void Draw(Graphics& g) override;
  bool Finish() override;
  bool OnTouchEvent(const TouchEvent& event) override;
  int GetTouchValue(int type, int index) override;
  void SetTouchValue(int type, int value) override;
  Ptr<FormBase> GetInner() const override;
  bool IsAtRest() const override;
  void Remember() const;  // the game, should the player be thrown out

  // For windows.
  void ShowMap(int map) override;
  int GetScale() const override { return camera_.GetScale(); }
  void LookAt(Point place, int scale) override;
  Point ToWindow(Point place) const override { return camera_.ToWindow(place); }
  void MoveEffects() override { World::MoveEffects(); }
  void BuildMode(data::ChipModel& model) override;
  void StoreBuildMode(data::StoreData& kind) override;
  void AddWaitFloorMode(StoreInfo& branch) override;
  void DestructMode() override;
  void ReplaceMode() override;

  // For modes.
  static ShopMap& GetMap();  // in view
  const MapCamera& GetCamera() const { return camera_; }
  MapPointer& GetPointer() { return pointer_; }
  int GetLoopCounter() const { return loopCounter_; }
  void ShowOtherMap();
  void LookRound();  // ends all other modes
  template <class Mode, class... Args>
  void SetMode(Args&&... args) {
    pointer_.Release();
    nextMode_ = std::make_unique<Mode>(*this, std::forward<Args>(args)...);
  }

 private:
  bool Welcome();            // true when there is a reason
  int GetTickCount() const;  // for this frame
  void RunTicks();
  void Show(const World::Happened& happened);
  void PassSecond();
  void RememberRest();
  void ChooseMap(int map);
  void OpenRival(int store);  // of the map in view

  void AimCamera();  // the window may have another size, the map may have grown
  void ChangeMode();
  static bool IsMapHeld();                     // by a finger
  bool IsEcho(const TouchEvent& event) const;  // of the tap that closed a window
  void AddMapTouch(Graphics& g) const;
  void DrawMapButtons(Graphics& g);
  bool IsCovered() const;  // by a window that fills the screen
  Popups::Place GetPopupPlace() const;
  void DrawMapName(Graphics& g) const;
  void DrawMoon(Graphics& g) const;

  static constexpr int kFadeFrames = 6;  // in which the map comes out of the dark
  int fadeFrame_ = 0;
  int loopCounter_ = 0;  // frames
  static constexpr int kMapNameFrames = 50, kMoonFrames = 10;
  int mapNameFrame_ = kMapNameFrames;   // while the name of the map is shown
  int moonFrame_ = 0;                   // how far the mark of the night has come
  int restFrame_ = -1, restHour_ = -1;  // when time passed here last
  static constexpr int kEcho = 10;      // frames
  int returnFrame_ = -kEcho;            // when the last window had closed
  bool wasQuiet_ = false;               // no event began then, nor was one due
  int64_t secondStart_ = 0;             // of the player's own time, in milliseconds
  bool isLed_ = false;                  // by a window, which may look beyond the lane

  MapCamera camera_;
  MapPointer pointer_{camera_};
  MapPicture picture_{camera_};
  std::unique_ptr<MapMode> mode_, nextMode_;  // a mode lasts until the end of the frame
};

}  // namespace brothwick
