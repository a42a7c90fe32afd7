#pragma once

#include <atomic>

#include "framework/io/ResourceManager.h"
#include "game/forms/MyFormBase.h"
#include "runtime/compat/JThread.h"

namespace brothwick {

// The first screen. Guests take their seats at a counter while a thread loads what the game needs;
// when all is there they drink up, and the title opens.
class BootForm : public MyFormBase {
 public:
  BootForm() : MyFormBase(FORMID_BOOT) {}
  ~BootForm() override;  // stops the thread, if the player is in a hurry to leave

  bool Init() override;
  bool Update() override;
  void Draw(Graphics& g) override;

 private:
  enum State { STATE_LOAD, STATE_FINISH, STATE_ERROR };

  void Run();
  void Load();
  void StepDone();

  int GetDrinkFrames() const;
  bool IsBowing() const { return endFrame_ > GetDrinkFrames(); }
  void GiveUp();

  void DrawBack(Graphics& g) const;
  void DrawBand(Graphics& g, int frame, int y) const;
  void DrawGuests(Graphics& g, int percent) const;
  void DrawProgress(Graphics& g, int percent) const;

  ResourceManager pictures_;

  JThread loader_;
  std::atomic<State> state_ = STATE_LOAD;
  std::atomic<int> loadCnt_ = 0;
  String failure_;  // whole before the state tells of it

  int endFrame_ = 0;  // counts from the end of the loading
};

}  // namespace brothwick
