#pragma once

#include "host/Threads.h"

namespace brothwick::host {

// Threads that run whenever the system lets them.
class FreeThreads : public Threads {
 public:
  std::shared_ptr<Thread> Make(std::function<void()> body) override;
  std::shared_ptr<Thread> Current() override;
  void Sleep(int64_t milliseconds) override;
  void WaitUntil(const std::function<bool()>& test) override;
};

}  // namespace brothwick::host
