#pragma once

#include <atomic>

#include "host/Threads.h"

namespace brothwick::host {

class Timetable;

// Threads of which exactly one runs at a time, and a clock that stands still meanwhile. Whoever
// sleeps or waits hands the turn to the thread that is due first and moves the clock to its time,
// so the order is the same in every run. The thread that makes this object is the main one.
class TurnThreads : public Threads {
 public:
  TurnThreads();
  ~TurnThreads() override;

  int64_t Elapsed();  // milliseconds since the start

  std::shared_ptr<Thread> Make(std::function<void()> body) override;
  std::shared_ptr<Thread> Current() override;
  void Sleep(int64_t milliseconds) override;
  void WaitUntil(const std::function<bool()>& test) override;

 private:
  std::shared_ptr<Timetable> timetable_;  // outlived by threads that never get another turn
};

}  // namespace brothwick::host
