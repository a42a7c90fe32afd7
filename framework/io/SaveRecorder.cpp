/*
 * Carries saves to the UI thread and keeps them apart from other threads by a lock that its owner
 * may take again. The constructor publishes the object as the one instance that callers get.
 * UnlockFrame ends a frame by dropping the lock and running the saves reserved until then.
 */
#include "framework/io/SaveRecorder.h"

#include <utility>

#include "framework/app/IApplication.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

Ptr<SaveRecorder> instance;

}  // namespace

SaveRecorder::SaveRecorder() { instance = this; }
SaveRecorder::~SaveRecorder() { instance = nullptr; }

Ptr<SaveRecorder> SaveRecorder::GetInstance() { return instance; }

void SaveRecorder::SaveGame(SaveKind kind) {
  IApplication& app = *IApplication::GetCurrentApp();
  app.RunOnUiThread([&] {
    Lock();
    try {
      OnSaveGame(kind);
    } catch (...) {
      Unlock();
      throw;
    }
    Unlock();
    // Reached only when the save went through.
    app.StartAsyncConnectThread();
  });
}

void SaveRecorder::SaveSystem() {
  IApplication::GetCurrentApp()->RunOnUiThread([this] { OnSaveSystem(); });
}

void SaveRecorder::Lock() {
  const JThread thread = JThread::CurrentThread();
  JThread::WaitUntil([&] {
    const std::lock_guard guard(mutex_);
    if (lockDepth_ > 0 && !(lockThread_ == thread)) return false;
    lockThread_ = thread;
    lockDepth_++;
    return true;
  });
}

void SaveRecorder::Unlock() {
  const std::lock_guard guard(mutex_);
  if (lockDepth_ > 0) lockDepth_--;
}

void SaveRecorder::UnlockFrame() {
  {
    // The guard ends with this block, because SaveGame comes back to mutex_ through Lock.
    const std::lock_guard guard(mutex_);
    lockDepth_ = 0;
  }
  for (const SaveKind kind : {SaveKind::Manual, SaveKind::Auto}) {
    // Cleared before the save, so a failed one is not tried again next frame.
    if (!std::exchange(reserved_[static_cast<int>(kind)], false)) continue;
    try {
      SaveGame(kind);
    } catch (const std::exception& error) {
      Log::Info(u"A save at the end of a frame failed", error);
    }
  }
}

}  // namespace brothwick
