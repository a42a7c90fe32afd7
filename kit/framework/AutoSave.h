#pragma once

#include <atomic>
#include <functional>

#include "framework/io/Property.h"
#include "framework/io/SaveRecorder.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

class FormBase;

// Saves a game while it is played: a thread of its own packs the blocks of its record between the
// frames. A block that comes out the same twice is whole; for the others the frames wait, a little
// longer with each try. It needs an application with forms, and goes on only while one of those is
// on top that were there when the save was asked for.
class AutoSave {
 public:
  using Blocks = Vector<std::optional<ByteArray>>;

  // What the owner of the game does. Everything may be missing but `pack`, which has to bear that
  // the game changes under its hands: what it gives then is thrown away, and so is its exception.
  struct Steps {
    std::function<void()> preSave;  // before a save, and when it begins anew
    std::function<void()> prePack;  // before each pass over the blocks
    std::function<ByteArray(int block)> pack;
    std::function<void(const Blocks&)> postPack;     // after each pass
    std::function<void(const ByteArray&)> postSave;  // stores the finished record
  };
  struct Report {
    struct Block {
      int number;
      int misses;  // how often it was not whole
    };
    int tries = 0;
    int64_t lockTotalTime = 0,
            lockTime = 0;  // milliseconds that the frames waited; the last of them
    Vector<Block> blocks;  // the most restless first
  };
  enum class Toast { None, Report };

  AutoSave() = default;
  ~AutoSave() { Cancel(); }
  AutoSave(const AutoSave&) = delete;
  AutoSave& operator=(const AutoSave&) = delete;

  // By hand it is stored when this returns, and a save that is under way gives way to it. By itself
  // it has only begun; one that is under way begins anew, with the steps that it has. The record
  // must stay: its values are taken as they are, its blocks are those of `pack`.
  void Save(SaveKind kind, const Property& record, const Steps& steps, Toast toast = Toast::None);
  void Cancel();          // waits for the end of what is under way
  bool IsSaving() const;  // packs, while one of its forms is on top
  const Report& GetReport() const {
    return report_;
  }  // of the last save by itself, once it is over

 private:
  struct Stopped {};

  void SaveNow(const Property& record, const Steps& steps);
  void Run();
  void RunJob();
  Property Pack();
  std::optional<Property> PackBetweenFrames(Blocks& first, Blocks& second);
  void PackRestless(Blocks& first, Blocks& second);
  void PackLocked(int count, Blocks& first, Blocks& second);
  bool FindRestless(const Blocks& first, const Blocks& second);
  Property Finish(const Blocks& blocks) const;
  void WaitForFrame() const;
  void WaitForForm() const;
  bool IsFormOnTop() const;
  void CheckStop() const;
  String Describe(int64_t packTime, int64_t totalTime) const;

  Ptr<const Property> record_;
  Steps steps_;
  Toast toast_ = Toast::None;
  Vector<std::weak_ptr<FormBase>> forms_;
  Property values_;  // of the record, as the present pass has found them
  Report report_;
  std::atomic<bool> isRunning_ = false, isPacking_ = false;
  std::atomic<bool> isCancelled_ = false, isAskedAgain_ = false;
};

}  // namespace brothwick
