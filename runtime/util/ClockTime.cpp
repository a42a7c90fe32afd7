#include "runtime/util/ClockTime.h"

#include <atomic>
#include <limits>

#include "host/Clock.h"
#include "host/Host.h"

namespace brothwick {
namespace {

constexpr int64_t kNotSet = std::numeric_limits<int64_t>::min();
std::atomic<int64_t> startTime = kNotSet;  // server time at which the host's clock stood at 0

}  // namespace

void ClockTime::SetTime(int64_t time) { startTime = time - host::Host::Get().GetClock().Elapsed(); }

int64_t ClockTime::GetTime() {
  host::Clock& clock = host::Host::Get().GetClock();
  const int64_t start = startTime;
  return start == kNotSet ? clock.Now() : start + clock.Elapsed();
}

}  // namespace brothwick
