#pragma once

#include <cstdint>
#include <deque>
#include <functional>

namespace brothwick {

// Runs the call on the main thread when the clock, which the player can turn, has reached a time in
// milliseconds. The call must own all that it uses.
void PostAtTime(std::function<void()> call, int64_t time);

// Calls that belong into the update of a frame, in front of what the program does there. For the
// main thread alone.
class UpdateCalls {
 public:
  // During an update the call runs at once, and the answer is true. Otherwise it waits for the
  // next.
  bool RunOnUpdate(std::function<void()> call);

  // Stands around the program's own update. After a call that throws, the others wait for the next
  // frame.
  void Update(const std::function<void()>& update);

 private:
  std::deque<std::function<void()>> calls_;
  bool isUpdating_ = false;
};

}  // namespace brothwick
