#pragma once

#include <cstdint>

namespace brothwick::host {

// Every reading of time goes through here: the silent host starts at a fixed date and moves its
// clock by 50 ms when a frame ends, and by as much as the main thread sleeps.
class Clock {
 public:
  virtual ~Clock() = default;

  virtual int64_t Now() = 0;      // milliseconds since 1970-01-01 UTC; follows the device's clock
  virtual int64_t Elapsed() = 0;  // milliseconds since the start; never goes backwards

  // Frames a second that the host paces itself to; 0 runs as fast as it can.
  virtual void SetTargetFrameRate(int framesPerSecond) = 0;
};

}  // namespace brothwick::host
