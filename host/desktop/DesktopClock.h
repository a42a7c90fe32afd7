#pragma once

#include <chrono>

#include "host/Clock.h"

namespace brothwick::host {

// The clock of the computer, and the pace of the frames.
class DesktopClock : public Clock {
 public:
  int64_t Now() override;
  int64_t Elapsed() override;
  void SetTargetFrameRate(int framesPerSecond) override { framesPerSecond_ = framesPerSecond; }
  int GetTargetFrameRate() const { return framesPerSecond_; }

  void WaitForNextFrame(int framesPerSecond);

 private:
  int framesPerSecond_ = 60;
  std::chrono::steady_clock::time_point nextFrame_;  // the first one is due at once
};

}  // namespace brothwick::host
