#pragma once

#include <array>
#include <mutex>

#include "runtime/compat/JThread.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

enum class SaveKind { Manual, Auto };

// Coordinates saving. The game's global object derives from it and writes the records; everybody
// else asks here. Saves always happen on the main thread and never in the middle of a form's
// update.
class SaveRecorder {
 public:
  static Ptr<SaveRecorder> GetInstance();  // none before there is a game

  // These return when the save is stored, and throw when it could not be.
  void SaveGame(SaveKind kind = SaveKind::Manual);
  void SaveSystem();
  // Saves when the present frame has been updated; a failure is only logged.
  void ReserveSave(SaveKind kind) { reserved_[static_cast<int>(kind)] = true; }

  // Keeps saves of other threads away. The owner may lock again.
  void Lock();
  void Unlock();
  // The end of the frame's update: gives the lock up whatever its depth and runs reserved saves.
  void UnlockFrame();

 protected:
  SaveRecorder();
  virtual ~SaveRecorder();
  SaveRecorder(const SaveRecorder&) = delete;
  SaveRecorder& operator=(const SaveRecorder&) = delete;

  virtual void OnSaveGame(SaveKind kind) = 0;
  virtual void OnSaveSystem() = 0;

 private:
  std::array<bool, 2> reserved_{};  // by SaveKind

  std::mutex mutex_;  // guards the two below
  JThread lockThread_;
  int lockDepth_ = 0;
};

}  // namespace brothwick
