#include "host/desktop/DesktopClock.h"

#include <algorithm>
#include <ctime>
#include <thread>

namespace brothwick::host {

using namespace std::chrono;

int64_t DesktopClock::Now() {
  return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

// Goes on while the computer sleeps, and so does the time of a server that is counted by it.
int64_t DesktopClock::Elapsed() {
  const auto read = [] {
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return time.tv_sec * int64_t{1000} + time.tv_nsec / 1'000'000;
  };
  static const int64_t start = read();
  return read() - start;
}

void DesktopClock::WaitForNextFrame(int framesPerSecond) {
  if (framesPerSecond <= 0) return;
  // A frame that came late is not made up for.
  nextFrame_ = std::max(nextFrame_ + nanoseconds(1s) / framesPerSecond, steady_clock::now());
  std::this_thread::sleep_until(nextFrame_);
}

}  // namespace brothwick::host
