/*
 * Gives threads a handle through which their sleep can be interrupted. A thread finds its own
 * handle in a thread_local pointer; its Sleep waits on a flag that Interrupt sets from elsewhere
 * under the same mutex. An interrupt that meets no sleeper stays set and ends the next sleep.
 */
#include "host/desktop/FreeThreads.h"

#include <chrono>
#include <condition_variable>
#include <mutex>
#include <thread>
#include <utility>

namespace brothwick::host {
namespace {

class FreeThread;
thread_local std::shared_ptr<FreeThread> current;

class FreeThread : public Thread, public std::enable_shared_from_this<FreeThread> {
 public:
  explicit FreeThread(std::function<void()> body) : body_(std::move(body)) {}

  void Start() override {
    // The thread is detached, so its own share in the object keeps it alive.
    std::thread([self = shared_from_this()] {
      current = self;
      // Emptying body_ frees what it captured once the call returns; Start therefore works only
      // once.
      std::exchange(self->body_, nullptr)();
    }).detach();
  }

  void Interrupt() override {
    const std::lock_guard lock(mutex_);
    interrupted_ = true;
    wake_.notify_one();
  }

  void Sleep(std::chrono::milliseconds time) {
    std::unique_lock lock(mutex_);
    wake_.wait_for(lock, time, [this] { return interrupted_; });
    if (std::exchange(interrupted_, false)) throw Interrupted();
  }

 private:
  std::function<void()> body_;
  std::mutex mutex_;
  std::condition_variable wake_;
  bool interrupted_ = false;
};

// The main thread, and those of libraries, were started by somebody else.
FreeThread& CurrentThread() {
  if (!current) current = std::make_shared<FreeThread>(nullptr);
  return *current;
}

}  // namespace

std::shared_ptr<Thread> FreeThreads::Make(std::function<void()> body) {
  return std::make_shared<FreeThread>(std::move(body));
}

std::shared_ptr<Thread> FreeThreads::Current() { return CurrentThread().shared_from_this(); }

void FreeThreads::Sleep(int64_t milliseconds) {
  // A wait of no length need not give way to others, yet the call below must still notice an
  // interrupt.
  if (milliseconds == 0) std::this_thread::yield();
  CurrentThread().Sleep(std::chrono::milliseconds(milliseconds));
}

void FreeThreads::WaitUntil(const std::function<bool()>& test) {
  while (!test()) Sleep(1);
}

}  // namespace brothwick::host
