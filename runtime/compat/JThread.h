#pragma once

#include <cstdint>
#include <functional>
#include <memory>

namespace brothwick::host {
class Thread;
}

namespace brothwick {

// A thread of the program; copies stand for the same one. An exception that escapes its routine is
// logged and ends that thread alone. Whatever sleeps, or waits for another thread, does so here:
// that is where threads take turns on the silent host. An interrupted thread leaves its present or
// next sleep or wait with a ThreadInterruptedException.
class JThread {
 public:
  JThread() = default;  // stands for no thread
  explicit JThread(std::function<void()> start);

  void Start();  // once
  void Interrupt();

  static void Sleep(int64_t milliseconds);  // -1 until interrupted
  static void Yield() { Sleep(0); }
  // The test only looks; it is asked often, and not always on this thread.
  static void WaitUntil(const std::function<bool()>& test);

  static JThread CurrentThread();
  static bool IsCurrentThread(const JThread& thread) { return thread == CurrentThread(); }

  explicit operator bool() const { return thread_ != nullptr; }
  friend bool operator==(const JThread& a, const JThread& b) { return a.thread_ == b.thread_; }

  // For other editions: nothing in the program calls these.
  enum : int { NORM_PRIORITY, MAX_PRIORITY, MIN_PRIORITY };
  int GetPriority() const { return priority_; }
  void SetPriority(int priority) { priority_ = priority; }  // which no thread obeys

 private:
  std::shared_ptr<host::Thread> thread_;
  int priority_ = NORM_PRIORITY;
};

}  // namespace brothwick
