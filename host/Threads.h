#pragma once

#include <cstdint>
#include <functional>
#include <memory>

namespace brothwick::host {

// One background thread, or the main one. Outlives the thread it stands for.
class Thread {
 public:
  virtual ~Thread() = default;
  virtual void Start() = 0;      // once
  virtual void Interrupt() = 0;  // ends its present or next sleep or wait with Interrupted
};

// Thrown out of Sleep and WaitUntil on a thread that was interrupted.
struct Interrupted {};

// All waiting of the program. On the real host threads run freely. On the silent one they take
// turns: a thread runs while the main thread sleeps, waits or ends a frame, until it sleeps, waits
// or ends itself, so that the same run always takes the same frames. Whoever waits for another
// thread does so here; a mutex guards a few lines that never wait.
class Threads {
 public:
  virtual ~Threads() = default;

  // A thread that is still to be started. The body handles its own exceptions.
  virtual std::shared_ptr<Thread> Make(std::function<void()> body) = 0;
  virtual std::shared_ptr<Thread> Current() = 0;

  virtual void Sleep(int64_t milliseconds) = 0;  // 0 gives up the rest of the turn
  // The test only looks; it may be asked often, and on any thread.
  virtual void WaitUntil(const std::function<bool()>& test) = 0;
};

}  // namespace brothwick::host
