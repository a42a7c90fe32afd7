#pragma once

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
  int64_t nextFrame_ = 0;  // in microseconds since the start
};

}  // namespace brothwick::host
